/*
 * Recounts what is left on the board for each open goal in every run, and passes it to the panel
 * and to the shared progress map. The constructor picks the goals and their targets, and Init
 * shows them. Run then closes each goal that has reached its target, which takes it out of the
 * list, so it is counted and announced as finished only once.
 */
#include "game/minigames/match3/goals/OnBoardLevelTaskSystem.h"

#include "engine/base/Log.h"
#include "game/minigames/match3/board/BoardEvents.h"

namespace match3 {

OnBoardLevelTaskSystem::OnBoardLevelTaskSystem(const LevelCtx& level, Ref<LevelTasksUi> panel)
    : BoardSystem(level), _panel(std::move(panel)) {
  Log::Info("On board tasks:");
  for (auto [type, count] : _level.Config->TaskConfig.Tasks) {
    if (_level.Game->IsChipTask(type)) continue;
    // Carpet is counted by the active cells that still lack it, so its target is none of them,
    // whatever the level's count says.
    _taskTargets[type] = type == TaskType::Carpet ? 0 : count;
    Log::Info("\t task type: {}, count: {}", NameOf(type), _taskTargets.at(type));
  }
}

void OnBoardLevelTaskSystem::Run() {
  for (auto task = _taskTargets.begin(); task != _taskTargets.end();) {
    if (!IsFinished(task->first, task->second)) {
      ++task;
      continue;
    }
    // IsFinished has just published what remains, which is above 0 if the target is. Publishing 0
    // removes that entry.
    Publish(task->first, 0);
    task = _taskTargets.erase(task);
    _world.AddComp(TaskAccomplishedEvent());
    --_channels.GoalsLeft.value();
  }
  // Airplanes go for stucco whether it is a goal or not.
  if (!_taskTargets.contains(TaskType::Stucco)) Publish(TaskType::Stucco, _stucco.Count());
}

bool OnBoardLevelTaskSystem::IsFinished(TaskType type, int target) {
  int remaining = CountOnBoard(type);
  // Without an earlier entry the count is compared with itself, so only an exact hit finishes the
  // goal. With a target of 3, going from 5 to 2 finishes it, but going from 2 to 1 doesn't.
  int before = Publish(type, remaining).value_or(remaining);
  // A blast may take the count past its target in one frame.
  bool isFinished = remaining == target || (before > target && remaining < target);
  // The panel shows the distance to the target: 5 left with a target of 3 reads 2.
  _panel->UiTaskSpawner->UpdateCount(type, isFinished ? 0 : std::abs(target - remaining));
  return isFinished;
}

int OnBoardLevelTaskSystem::CountOnBoard(TaskType type) const {
  if (type == TaskType::Carpet)
    return std::max(0, int(_grid.GetActiveCells().size()) - _channels.CarpetCellsCount->Value());
  int count = type == TaskType::Stucco ? _stucco.Count() : 0;
  for (auto entity : _marked) count += _world.GetComp<OnBoardLevelTaskMark>(entity).TaskType == type;
  return count;
}

std::optional<int> OnBoardLevelTaskSystem::Publish(TaskType type, int count) {
  auto& progress = _channels.BoardTasksProgress;
  auto before = progress.contains(type) ? std::optional(progress.at(type)) : std::nullopt;
  // A count of 0 has no entry, so the next call answers with nullopt rather than 0.
  count > 0 ? void(progress[type] = count) : void(progress.erase(type));
  return before;
}

}  // namespace match3
