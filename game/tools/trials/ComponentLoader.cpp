/*
 * Runs the life of a loading trial, whose steps the derived class fills in: Init after the catalog
 * has loaded, then Instantiate and Release as the switches ask, and Dispose at the end. OnUpdate
 * polls the switches, and two flags keep loads from overlapping and the switches from acting after
 * disposal.
 */
#include "game/tools/trials/ComponentLoader.h"

#include "engine/random/Random.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/CatalogAssetKeys.h"
#include "game/tools/trials/ServedContent.h"

namespace tools {

void ComponentLoader::Fields(engine::Fields& f) {
  f("Instantiate", _instantiate);
  f("Release", _release);
  f("Dispose", _dispose);
  f("CatalogPath", _catalogPath);
  f("Count", _count);
}

Task<> ComponentLoader::Start() {
  Ref<ComponentLoader> self(this);
  if (!co_await LoadServedCatalog(_catalogPath) || !self) co_return;
  Loader = New<content::KeyedAssetLoader>();
  Init();
}

void ComponentLoader::OnUpdate() {
  if (_isDisposed || !Loader) return;
  if (std::exchange(_instantiate, false)) InstantiateResources();
  // Release and dispose wait here with their switches still on until the load has ended, whereas a
  // second load asked for meanwhile is dropped.
  if (_isLoading) return;
  if (std::exchange(_release, false)) Release();
  if (std::exchange(_dispose, false)) DisposeResources();
}

void ComponentLoader::OnDestroy() {
  // No loader means that Init never ran, so there is nothing to end.
  if (Loader && !_isDisposed) DisposeResources();
}

std::vector<std::string> ComponentLoader::GetRandomKeys(std::string_view prefix) const {
  std::vector<std::string> keys, chosen;
  for (auto& key : content::CatalogAssetKeys::GetAvailableKeys()) {
    if (key.starts_with(prefix)) keys.push_back(key);
  }
  for (int i = 0; i < _count && !keys.empty(); ++i) {
    // The seed depends on i alone: 31, 48, 65 and so on.
    chosen.push_back(keys[size_t(Random(uint32_t(i * 17 + 31)).Int(0, int(keys.size())))]);
  }
  return chosen;
}

Task<> ComponentLoader::InstantiateResources() {
  if (std::exchange(_isLoading, true)) co_return;
  Ref<ComponentLoader> self(this);
  try {
    co_await Instantiate();
  } catch (...) {
    // The next one may do better.
    Log::Exception();
  }
  // Reached after a failure too; otherwise none of the switches would have an effect again.
  _isLoading = false;
}

void ComponentLoader::DisposeResources() {
  Dispose();
  _isDisposed = true;
}

}  // namespace tools
