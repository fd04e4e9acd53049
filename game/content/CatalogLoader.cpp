#include "game/content/CatalogLoader.h"

#include "engine/base/Log.h"

namespace content {

Task<> CatalogLoader::LoadCatalog(std::string url) {
  ReleaseHandle();
  Log::Info("Catalog: loading {}", url);
  _handle = New<Catalog>(url);
  try {
    co_await _handle->Load();
  } catch (...) {
    if (IsDisposed()) co_return;
    Log::Exception();
    throw Failure(fmt::format("Catalog: Failed to load catalog: {}", url));
  }
  if (IsDisposed()) ReleaseHandle();
}

void CatalogLoader::ReleaseHandle() {
  if (auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
}

}  // namespace content
