/*
 * Turns destroyed chips into progress on the goals. The books are kept twice: the remaining counts
 * and the channels change in the frame of the event, while the panel and the accomplished goal
 * wait until the chip has landed. Run passes each event to HandleEvent, which goes to Land either
 * through a flight from SpawnFx or directly.
 */
#include "game/minigames/match3/goals/DestroyLevelTaskSystem.h"

#include "engine/base/Log.h"

namespace match3 {

DestroyLevelTaskSystem::DestroyLevelTaskSystem(const LevelCtx& level, Ref<LevelTasksUi> panel,
                                               Ref<BoardCameraSystem> screen, int seed)
    : BoardSystem(level), _panel(std::move(panel)), _screen(std::move(screen)), _flightTimes(seed) {
  Log::Info("Destroy tasks:");
  for (auto [type, count] : _level.Config->TaskConfig.Tasks) {
    if (!_level.Game->IsChipTask(type) || count < 1) continue;
    Log::Info("\t task type: {}, count: {}", NameOf(type), count);
    _taskProgress[type] += count;
    _channels.TargetsIndex.emplace(NameOf(type));
  }
}

void DestroyLevelTaskSystem::Init() {
  _panel->RegisterTasks(_taskProgress);
  _templatePool = AddTo(this, New<content::TemplatePool<RewardChipFx>>(_view.ChipFx, _panel->TaskFxPool.Get(), false));
}

void DestroyLevelTaskSystem::Run() {
  for (auto event : _events) HandleEvent(_world.GetComp<ChipDestroyedGameEvent>(event));
}

void DestroyLevelTaskSystem::HandleEvent(const ChipDestroyedGameEvent& event) {
  auto type = event.TaskType;
  // A goal that has been met is erased, so further chips of its type end here and can't accomplish
  // it a second time.
  if (!_taskProgress.contains(type)) return;
  int amount = event.Count.value_or(1);
  // One event may bring more than is needed: with 5 left and an amount of 9 the rest is -4, which
  // is below 1 and so counts as met.
  bool isLast = (_taskProgress.at(type) -= amount) < 1;
  if (isLast) {
    _taskProgress.erase(type);
    _channels.TargetsIndex.erase(std::string(NameOf(type)));
    // This needs a value to be there already, which the constructor of EndLevelSystem sets.
    --_channels.GoalsLeft.value();
  }
  // The values are captured as copies, because the event may be long gone when the chip lands.
  auto land = [=, this] { Land(type, amount, isLast); };
  event.Coord ? SpawnFx(type, *event.Coord, land) : land();
  _world.AddComp(AirplaneTaskDestroyEvent{type});
}

void DestroyLevelTaskSystem::SpawnFx(TaskType type, IntVec2 from, std::function<void()> onLanding) {
  auto chip = _templatePool->Get();
  RewardChipFx::Flight flight{.Sprite = _panel->UiTaskSpawner->GetSprite(type),
                              .From = _screen->CellCoordToScreenPos(from),
                              .Size = _screen->CellPixels().x,
                              .Target = _panel->UiTaskSpawner->GetUiTaskPos(type),
                              .Difference = _flightTimes.Float(_view.FxSpeedRange.x, _view.FxSpeedRange.y)};
  auto way = type == TaskType::Canister_block ? chip->MoveCanisterToTarget(flight) : chip->MoveChipToTarget(flight);
  // The chip goes back to the pool only after its landing has been counted.
  way->OnComplete(this, [this, chip, onLanding] {
    onLanding();
    _templatePool->Release(chip);
  });
}

void DestroyLevelTaskSystem::Land(TaskType type, int amount, bool isLast) {
  // EndLevelSystem counts these events for the win, so a level can't be won while the last chip is
  // still in the air.
  if (isLast) _world.AddComp(TaskAccomplishedEvent());
  _panel->UiTaskSpawner->EraseCount(type, amount);
  _level.Audio->TaskCount();
}

}  // namespace match3
