/*
 * Holds the handle of a catalog, and lets go of the old one before it loads the next.
 */
#include "game/content/CatalogLoader.h"

#include "engine/base/Log.h"

namespace content {

Task<> CatalogLoader::LoadCatalog(std::string url) {
  ReleaseHandle();
  Log::Info("Catalog: loading {}", url);
  try {
    _handle = co_await Catalog::Load(url);
  } catch (...) {
    if (IsDisposed()) co_return;
    Log::Exception();
    throw Failure(fmt::format("Catalog: Failed to load catalog: {}", url));
  }
  // When the loader was disposed during the wait, `OnDispose` ran before this handle was there, so
  // it is released here.
  if (IsDisposed()) ReleaseHandle();
}

}  // namespace content
