#pragma once

#include "game/minigames/match3earlier/editor/BoardArea.h"
#include "game/minigames/match3earlier/editor/EditorElementPanel.h"
#include "game/minigames/match3earlier/editor/EditorTask.h"
#include "game/minigames/match3earlier/editor/LevelPanel.h"
#include "game/minigames/match3earlier/editor/LevelWindow.h"

namespace minigames::match3earlier {

// Where designers make levels: `./play --scene LevelEditor`. The level in the middle is the file that the game reads.
class LevelEditor final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  Ref<BoardArea> Area;
  Ref<EditorElementPanel> Elements;
  Ref<EditorTask> Task;
  Ref<LevelPanel> Level;
  Ref<LevelWindow> Levels;

  const Ref<LoadBoard>& Board() const { return _board; }

 private:
  // Spares a cell when the board is filled at random, or no longer does.
  void ToggleLock(IntVec2 cell);

  Ref<LoadBoard> _board;
};

}  // namespace minigames::match3earlier
