/*
 * Turns a scene context into a scene through the maker known by its name, and leads back to the
 * town, handing over the missions that minigames have left.
 */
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

void SceneFactory::ReloadTovnikScene(UiRoutes routes) {
  // Taken and emptied in one step, so that the next reload doesn't show the same missions again.
  auto missions = std::exchange(_missionsToShow, {});
  TryInvoke(_ctx.ReloadScene,
            New<TovnikSceneContext>(std::move(routes), std::vector<int64_t>(missions.begin(), missions.end())));
}

void SceneFactory::LeaveGame(std::string_view gameId, UiRoutes routes) {
  auto& links = *_ctx.DeepLinks;
  // Backwards, since a removal shifts only the links behind it: with matches at 1 and 2, removing
  // 2 leaves 1 in its place.
  for (int i = links.Count() - 1; i >= 0; --i) {
    auto link = links.At(i).As<MiniGameDeepLink>();
    if (link && link->MiniGameName == gameId) links.RemoveAt(i);
  }
  ReloadTovnikScene(std::move(routes));
}

}  // namespace app
