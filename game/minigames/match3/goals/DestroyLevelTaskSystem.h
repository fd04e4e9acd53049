#pragma once

#include "engine/random/Random.h"
#include "game/content/TemplatePool.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3/goals/RewardChipFx.h"
#include "game/minigames/match3/stage/BoardCameraSystem.h"

namespace match3 {

// The goals of gathering chips. Each chip that counts flies to the panel, and the goal is reached when the last one has
// landed.
class DestroyLevelTaskSystem final : public BoardSystem {
 public:
  DestroyLevelTaskSystem(const LevelCtx& level, Ref<LevelTasksUi> panel, Ref<BoardCameraSystem> screen, int seed);

  void Init() override;
  void Run() override;

 private:
  void HandleEvent(const ChipDestroyedGameEvent& event);
  void SpawnFx(TaskType type, IntVec2 from, std::function<void()> onLanding);
  void Land(TaskType type, int amount, bool isLast);

  Ref<LevelTasksUi> _panel;
  Ref<BoardCameraSystem> _screen;
  // How long a flight takes has a bearing on when the level ends, so it follows the seed.
  Random _flightTimes;
  // What is still to be gathered.
  TaskCounts _taskProgress;
  Ref<content::TemplatePool<RewardChipFx>> _templatePool;
  EcsFilter& _events = _world.Filter<ChipDestroyedGameEvent>();
};

}  // namespace match3
