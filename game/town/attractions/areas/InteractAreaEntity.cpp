/*
 * Loads the list of areas once, from the constructor, and makes an InteractAreaLogic for each area
 * whose two scene objects are found by name. Without a config it makes none.
 */
#include "game/town/attractions/areas/InteractAreaEntity.h"

#include "engine/scene/World.h"
#include "game/core/invoke/TryInvoke.h"

namespace town::attractions {

InteractAreaEntity::InteractAreaEntity(Ctx ctx) : _ctx(std::move(ctx)) { Start(); }

Task<> InteractAreaEntity::Start() {
  auto config = co_await TryInvoke(_ctx.GetConfig);
  if (IsDisposed() || !config || config->Areas.empty()) co_return;

  // Inactive objects are included, since one of a pair may be switched off in the scene.
  auto places = The<World>().FindAll<Transform>(World::Including::Inactive);
  auto find = [&](const std::string& name) -> Ref<SceneObject> {
    auto found = std::ranges::find_if(places, [&](auto& place) { return place->Owner().Name() == name; });
    if (found != places.end()) return &(*found)->Owner();
    Log::Error("An interact area is left out: the scene has no object \"{}\"", name);
    return nullptr;
  };
  for (auto& area : config->Areas) {
    // Both are looked up before the check, so each missing name gets its own error.
    auto root = find(area.AreaRootEnableName), rootDisable = find(area.AreaRootDisableName);
    if (root && rootDisable) AddTo(this, New<InteractAreaLogic>({_ctx.Services, area, root, rootDisable}));
  }
}

}  // namespace town::attractions
