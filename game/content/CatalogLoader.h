#pragma once

#include "engine/assets/Catalog.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {

// Keeps one catalog of assets loaded for those who own it.
class CatalogLoader final : public BaseDisposable {
 public:
  // Ends when the assets of the catalog can be loaded. Releases the catalog that it held before.
  Task<> LoadCatalog(std::string url);
  void ReleaseHandle();

 private:
  void OnDispose() override { ReleaseHandle(); }

  Ref<Catalog> _handle;
};

}  // namespace content
