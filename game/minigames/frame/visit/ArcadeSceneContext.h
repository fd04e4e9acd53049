#pragma once

#include "game/app/scenes/SceneContext.h"

namespace minigames::frame {

// What the town tells an arcade game as it starts it.
class ArcadeSceneContext final : public app::SceneContext {
 public:
  ArcadeSceneContext(std::string_view sceneName, app::UiRoutes withoutEnergy)
      : SceneContext(sceneName), WithoutEnergy(std::move(withoutEnergy)) {}

  // How the town opens for a player whose energy has gone elsewhere meanwhile.
  const app::UiRoutes WithoutEnergy;
};

}  // namespace minigames::frame
