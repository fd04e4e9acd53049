/*
 * Takes random buildings from a pool and stands them in a row. The base class decides when: Init
 * must run before the other steps, since they use the pool it makes. Release gives all buildings
 * back and starts the row again, while Dispose ends the pool and then its loader.
 */
#include "game/tools/trials/ObjectLoader.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/RemoteTemplatePool.h"

namespace tools {

COMPONENT(ObjectLoader)

void ObjectLoader::Fields(engine::Fields& f) {
  ComponentLoader::Fields(f);
  f("PoolRoot", _poolRoot);
  f("Step", _step);
}

void ObjectLoader::Init() {
  auto load = [loader = Loader](const std::string& key) { return loader->LoadAssetAsync<SceneObject>(key); };
  _pool = New<content::RemoteTemplatePool>(load, _poolRoot.Get());
}

Task<> ObjectLoader::Instantiate() {
  std::vector<Task<Ref<SceneObject>>> all;
  for (auto& key : GetRandomKeys("buildings/")) all.push_back(_pool->GetAsync(key));
  for (auto& building : co_await WhenAll(std::move(all))) {
    // Counts what stands, over several loads: after six buildings at 0 to 5 steps, the next load
    // goes on at 6. A null building takes no place.
    if (building) building->GetTransform().SetPosition(float(_count++) * _step);
  }
}

void ObjectLoader::Release() {
  _pool->ReleaseAll();
  _count = 0;
}

void ObjectLoader::Dispose() {
  _pool->Dispose();
  Loader->Dispose();
}

}  // namespace tools
