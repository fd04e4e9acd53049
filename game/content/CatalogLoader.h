#pragma once

#include "engine/assets/Catalog.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {

// Brings the assets of a catalog into reach. They stay there after it has been released.
class CatalogLoader final : public BaseDisposable {
 public:
  // Ends when the assets of the catalog can be loaded. Releases the one that it held before.
  Task<> LoadCatalog(std::string url);
  void ReleaseHandle() { _handle = nullptr; }

 private:
  void OnDispose() override { ReleaseHandle(); }

  Ref<Catalog> _handle;
};

}  // namespace content
