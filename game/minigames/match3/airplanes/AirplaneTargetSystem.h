#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/levels/CellMap.h"

namespace match3 {

// Tells airplanes where they do the most for the goals. Cells that are worth the same are given out in turn.
class AirplaneTargetSystem final : public BoardSystem {
 public:
  struct Links {
    // The cells that a canister will pass, within so many steps. Missing in a game without canisters.
    std::function<Board::Coords(IntVec2 from, int limit)> TraceCanisterPath;
    std::function<void(IntVec2, int weight)> ShowWeight;
  };

  AirplaneTargetSystem(const LevelCtx& level, Links links);

  // A chip, or a cell when it is about what lies on that.
  EcsEntity GetTargetCell(IntVec2 start);

  void Run() override;

 private:
  struct Score {
    int OfChip = 0, OfCell = 0;

    int Weight() const { return OfChip + OfCell; }
  };

  void UpdateTargets(std::optional<IntVec2> airplane);
  Board::Coords CanisterPaths() const;
  int ScoreChip(const Cell& cell) const;
  int ScoreObstacles(const Cell& cell) const;
  int TaskWeight(TaskType type) const;

  Links _links;
  Ref<DebugPanelWrapper> _debugger = AddTo(this, New<DebugPanelWrapper>());
  EcsFilter& _progress = _world.Filter<AirplaneTaskDestroyEvent>();
  // How much is left of each open goal.
  std::map<TaskType, int> _tasks;
  CellMap<Score> _scores{_grid.Size()};
  size_t _lastTargetIndex = 0;
};

}  // namespace match3
