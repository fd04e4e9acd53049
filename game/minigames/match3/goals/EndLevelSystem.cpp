#include "game/minigames/match3/goals/EndLevelSystem.h"

#include "engine/base/Log.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/IsBoardBusy.h"

namespace match3 {

namespace {

constexpr int CountBeforeAlert = 5;
// A decided level waits for a busy board so many seconds in all, and so many after the last stir.
constexpr double ErrorDelay = 7, WaitMovingChipsAfterAccomplish = 5;
// Milliseconds in which a chip that is still on its way to the panel can turn a loss into a win.
constexpr int LastChance = 2000;

}  // namespace

EndLevelSystem::EndLevelSystem(const LevelCtx& level, Ref<LevelTasksUi> panel, std::function<void(bool)> end)
    : BoardSystem(level), _panel(std::move(panel)), _end(std::move(end)) {
  _channels.GoalsLeft = _tasksToAccomplish;
  AddTo(this, _channels.ChipsOnMove->Subscribe([this](int count) {
    if (!std::exchange(_isAnyChipMoving, count > 0) && count > 0) _startWaitMovingChipsTime = Now();
  }));
  // Also when it is a board without moves that ends the level.
  AddTo(this, _channels.IsGameEnd->Changes().Subscribe([this] {
    _panel->TasksUiAnimation->StopGlowAlert();
    _panel->TasksUiAnimation->EndMove();
  }));
}

void EndLevelSystem::Init() {
  _panel->TasksUiAnimation->StartMove();
  UpdateUserStepsUi();
}

void EndLevelSystem::Run() {
  CountAccomplishedTasks();
  if (_channels.IsOver()) return;
  CountUserSteps();
  if (!IsWin() && _channels.MovesSpent->Value() < _maxUserSteps) return;
  if (HasComeToRest() || GoToEnd()) EndActions();
}

void EndLevelSystem::CountAccomplishedTasks() {
  for (auto event : _accomplishments) {
    _world.DelComp<TaskAccomplishedEvent>(event);
    Log::Info("Task accomplished, max: {}, curr: {}", _tasksToAccomplish, ++_accomplishedTasks);
  }
}

void EndLevelSystem::CountUserSteps() {
  for (auto event : _steps) {
    _world.DelComp<UserStepAppliedEvent>(event);
    // A bonus that is tapped after long thought moves no chip at first, and must have its time all the same.
    _startWaitMovingChipsTime = Now();
    _channels.MovesSpent->Set(_channels.MovesSpent->Value() + 1);
    _channels.MovesAvailable->Set(std::max(0, _channels.MovesAvailable->Value() - 1));
    UpdateUserStepsUi();
    if (_channels.MovesAvailable->Value() == CountBeforeAlert) _panel->TasksUiAnimation->StartGlowAlert();
  }
}

void EndLevelSystem::UpdateUserStepsUi() {
  int steps = _channels.MovesAvailable->Value();
  _panel->SetAvailableSteps(steps, float(steps) / std::max(1, _maxUserSteps));
}

bool EndLevelSystem::HasComeToRest() {
  bool isCalm = !_channels.IsBoosterMode->Value() && !IsBoardBusy(_level);
  return std::exchange(_wasCalm, isCalm) && isCalm;
}

bool EndLevelSystem::GoToEnd() {
  if (!_errorTimeout) _errorTimeout = Now() + ErrorDelay;
  return Now() >= std::min(*_errorTimeout, _startWaitMovingChipsTime + WaitMovingChipsAfterAccomplish);
}

Task<> EndLevelSystem::EndActions() {
  _channels.IsLevelEnd->Set(true);
  _panel->TasksUiAnimation->StopGlowAlert();
  if (!IsWin()) co_await After(LastChance);
  _channels.IsWin->Set(IsWin());
  TryInvoke(_end, IsWin());
}

}  // namespace match3
