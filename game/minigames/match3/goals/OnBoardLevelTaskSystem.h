#pragma once

#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"

namespace match3 {

// The goals about what lies on the board, such as stucco or cells without carpet. Their count is how much of it may be
// left.
class OnBoardLevelTaskSystem final : public BoardSystem {
 public:
  OnBoardLevelTaskSystem(const LevelCtx& level, Ref<LevelTasksUi> panel);

  void Init() override { _panel->RegisterTasks(_taskTargets); }
  void Run() override;

 private:
  int CountOnBoard(TaskType type) const;
  // Tells the airplanes, and answers with what they were told before.
  std::optional<int> Publish(TaskType type, int count);
  bool IsFinished(TaskType type, int target);

  Ref<LevelTasksUi> _panel;
  // Of those that are still open.
  TaskCounts _taskTargets;
  EcsFilter& _marked = _world.Filter<OnBoardLevelTaskMark>();
  EcsFilter& _stucco = _world.Filter<StuccoMark>();
};

}  // namespace match3
