#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/bonuses/BombActivateSystem.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/views/SelectorView.h"

namespace match3 {

// Cubes. One shoots at all chips of a kind, and turns them into the bonus that it was swapped with, if any. Two cubes
// hit the whole board, ring by ring.
class CubeActivateSystem final : public BoardSystem {
 public:
  using Rings = std::vector<Board::Coords>;

  // The offsets around a cell, from the nearest ring outwards.
  static Rings GetPointsInCircleLayers(int radius);

  CubeActivateSystem(const LevelCtx& level, Ref<BombActivateSystem> bombs)
      : BoardSystem(level), _bombs(std::move(bombs)) {}

  void Run() override;

 private:
  struct CubeActivatedMark {};

  struct Target {
    IntVec2 Coord;
    EcsEntity Chip;
    bool IsHeld;
  };

  Task<> DestroyChips(EcsEntity chip, BonusCubeActivateMark cube);
  Board::Coords CellsToAimAt(const BonusCubeActivateMark& cube);
  std::string GetTargetChipTypeId();
  std::vector<Target> HoldTargets(const BonusCubeActivateMark& cube);
  Task<> FireRings(BonusCubeActivateMark cube);
  Task<> FireArrows(BonusCubeActivateMark cube, std::vector<Target> targets);
  Task<> AwaitNextShot();
  Task<> DestroyChipsWithDelay(BonusCubeActivateMark cube, Board::Coords coords, int delay);
  Task<> DestroyCubeWithDelay(EcsEntity chip, int delay);
  void DestroyChip(const BonusCubeActivateMark& cube, IntVec2 coord);
  // Answers with the goal that this counts for.
  TaskType TurnInto(std::string_view bonusId, EcsEntity chip, IntVec2 coord);
  void TryReleaseSelector(IntVec2 coord);

  Ref<BombActivateSystem> _bombs;
  EcsFilter& _cubes = _world.Filter<ChipRefactorComp, BonusCubeActivateMark>(Without<CubeActivatedMark>());
  // They reach from any corner to the opposite one.
  Rings _rings = GetPointsInCircleLayers(int(std::ceil(glm::length(Vec2(_grid.Size() - 1)))));
  CellMap<Ref<SelectorView>> _selectors{_grid.Size()};
};

}  // namespace match3
