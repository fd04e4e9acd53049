#pragma once

#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"

namespace match3 {

// Counts moves and reached goals. When either have run out it lets the board come to rest, and says how the level ends.
class EndLevelSystem final : public BoardSystem {
 public:
  EndLevelSystem(const LevelCtx& level, Ref<LevelTasksUi> panel, std::function<void(bool isWin)> end);

  void Init() override;
  void Run() override;

 private:
  bool IsWin() const { return _accomplishedTasks >= _tasksToAccomplish; }
  void CountAccomplishedTasks();
  void CountUserSteps();
  void UpdateUserStepsUi();
  bool HasComeToRest();
  // Whether a busy board has been waited for long enough.
  bool GoToEnd();
  Task<> EndActions();

  Ref<LevelTasksUi> _panel;
  std::function<void(bool)> _end;
  int _maxUserSteps = _channels.MovesAvailable->Value();
  int _tasksToAccomplish = int(_level.Config->TaskConfig.Tasks.size()), _accomplishedTasks = 0;
  bool _isAnyChipMoving = false, _wasCalm = false;
  // When chips last set out, or the last move was made.
  double _startWaitMovingChipsTime = std::numeric_limits<double>::infinity();
  std::optional<double> _errorTimeout;
  EcsFilter& _accomplishments = _world.Filter<TaskAccomplishedEvent>();
  EcsFilter& _steps = _world.Filter<UserStepAppliedEvent>();
};

}  // namespace match3
