#pragma once

#include "game/app/scenes/IScene.h"
#include "game/app/scenes/SceneNames.h"

namespace town {
struct RouteState;
}

namespace app {

// For a scene that needs to know nothing, and the base of the other contexts.
class SceneContext : public Object, public ISceneContext {
 public:
  explicit SceneContext(std::string_view sceneName) : _sceneName(sceneName) {}

  std::string_view SceneName() const final { return _sceneName; }

 private:
  std::string _sceneName;
};

class EmptySceneContext final : public SceneContext {
 public:
  EmptySceneContext() : SceneContext(SceneNames::Empty) {}
};

// Screens of the town that are to be open, or nothing. Others only carry them; the town alone looks inside.
using UiRoutes = std::shared_ptr<const std::vector<town::RouteState>>;

class TovnikSceneContext final : public SceneContext {
 public:
  explicit TovnikSceneContext(UiRoutes initialUiState = {}, std::vector<int64_t> missionsToShow = {})
      : SceneContext(SceneNames::Tovnik),
        InitialUiState(std::move(initialUiState)),
        MissionsToShow(std::move(missionsToShow)) {}

  UiRoutes InitialUiState;
  // One after the other, by their ids.
  std::vector<int64_t> MissionsToShow;
};

}  // namespace app
