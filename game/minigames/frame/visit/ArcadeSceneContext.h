#pragma once

#include "game/app/scenes/SceneContext.h"

namespace minigames::frame {

// What the town tells an arcade game as it starts it.
class ArcadeSceneContext final : public app::SceneContext {
 public:
  ArcadeSceneContext(std::string_view sceneName, app::UiRoutes withoutEnergy, Vec3 lookAt)
      : SceneContext(sceneName), WithoutEnergy(std::move(withoutEnergy)), LookAt(lookAt) {}

  // How the town opens for a player whose energy has gone elsewhere meanwhile.
  const app::UiRoutes WithoutEnergy;
  // The place in the town to which the player comes back.
  const Vec3 LookAt;
};

}  // namespace minigames::frame
