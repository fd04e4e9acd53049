#include "game/app/scenes/SceneFactory.h"

#include "game/app/scenes/SceneLogics.h"
#include "game/core/invoke/TryInvoke.h"

namespace app {

SceneFactory::SceneFactory(Ctx ctx) : _ctx(std::move(ctx)) {
  _tovnikUrlsConfigCache = AddTo(this, New<Property<network::TovnikUrlsConfig>>());
  _hapticEntity = AddTo(this, New<HapticEntity>({.NativeClient = _ctx.NativeClient}));
}

Ref<IScene> SceneFactory::Get(const ISceneContext& context) {
  return The<SceneLogics>().MakerOf(context.SceneName())(*this, context);
}

void SceneFactory::ReloadTovnikScene(UiRoutes routes, std::optional<Vec3> lookAt) {
  TryInvoke(_ctx.ReloadScene, New<TovnikSceneContext>(std::move(routes), lookAt));
}

std::vector<int64_t> SceneFactory::TakeMissionsToShow() {
  auto missions = std::exchange(_missionsToShow, {});
  return {missions.begin(), missions.end()};
}

}  // namespace app
