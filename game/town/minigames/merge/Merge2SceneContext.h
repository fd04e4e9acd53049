#pragma once

#include "game/app/scenes/SceneContext.h"

namespace town::minigames {

// What the town tells the merge-two game as it starts it.
class Merge2SceneContext final : public app::SceneContext {
 public:
  explicit Merge2SceneContext(app::UiRoutes returnToTovnikUiState, bool isSecondTry = false)
      : SceneContext(app::SceneNames::Merge2),
        ReturnToTovnikUiState(std::move(returnToTovnikUiState)),
        IsSecondTry(isSecondTry) {}

  const app::UiRoutes ReturnToTovnikUiState;
  // It has just failed to open.
  const bool IsSecondTry;
};

}  // namespace town::minigames
