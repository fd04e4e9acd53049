#pragma once

#include "game/app/scenes/SceneContext.h"

namespace town::minigames {

// What the town tells the merge-two game as it starts it.
class Merge2SceneContext final : public app::SceneContext {
 public:
  explicit Merge2SceneContext(app::UiRoutes returnToTovnikUiState)
      : SceneContext(app::SceneNames::Merge2), ReturnToTovnikUiState(std::move(returnToTovnikUiState)) {}

  const app::UiRoutes ReturnToTovnikUiState;
};

}  // namespace town::minigames
