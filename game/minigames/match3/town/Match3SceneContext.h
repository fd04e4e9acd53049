#pragma once

#include "game/app/scenes/SceneContext.h"
#include "game/data/minigames/MiniGameStatus.h"

namespace match3 {

// What the town tells the game as it starts it.
class Match3SceneContext final : public app::SceneContext {
 public:
  Match3SceneContext(int levelsCount, data::MiniGameStatus levelStatus, app::UiRoutes returnToTovnikUiState)
      : SceneContext(app::SceneNames::Match3),
        LevelsCount(levelsCount),
        LevelStatus(std::move(levelStatus)),
        ReturnToTovnikUiState(std::move(returnToTovnikUiState)) {}

  // Beyond so many, levels are drawn at random.
  const int LevelsCount;
  const data::MiniGameStatus LevelStatus;
  const app::UiRoutes ReturnToTovnikUiState;
};

}  // namespace match3
