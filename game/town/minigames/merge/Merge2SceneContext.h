#pragma once

#include "game/app/scenes/SceneContext.h"

namespace town::minigames {

// What the town tells the merge-two game as it starts it.
class Merge2SceneContext final : public app::SceneContext {
 public:
  Merge2SceneContext(app::UiRoutes returnToTovnikUiState, Vec3 lookAt, bool isSecondTry = false)
      : SceneContext(app::SceneNames::Merge2),
        ReturnToTovnikUiState(std::move(returnToTovnikUiState)),
        LookAt(lookAt),
        IsSecondTry(isSecondTry) {}

  const app::UiRoutes ReturnToTovnikUiState;
  // The place in the town to which the player comes back.
  const Vec3 LookAt;
  // It has just failed to open.
  const bool IsSecondTry;
};

}  // namespace town::minigames
