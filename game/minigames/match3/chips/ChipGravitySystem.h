#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"

namespace match3 {

// Decides which chips go on by a cell: straight ahead if they can, or else sideways into a gap that nothing else will
// fill. The board has them there at once; `ChipMoveSystem` shows their way.
class ChipGravitySystem final : public BoardSystem {
 public:
  explicit ChipGravitySystem(const LevelCtx& level);

  void Run() override;

 private:
  // From a chip's first step until it has landed.
  struct Falling {};

  bool IsLoose(const Cell& cell) const;
  bool TryFall(Cell& cell);
  bool TrySlide(Cell& cell);
  bool IsColumnFree(IntVec2 target) const;
  bool TryMove(Cell& from, IntVec2 direction, std::optional<IntVec2> portalExit);
  void Land(EcsEntity chip);

  IntVec2 _gravity;
  // Slides take turns between the two sides, so that a heap grows evenly.
  bool _isFirstDiagonal = false;
};

}  // namespace match3
