#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// What rockets, the brush and the eraser do to chips: those in a rocket's way wait for it, and all that are reached
// are hit.
class SweepToChipSystem final : public BoardSystem {
 public:
  explicit SweepToChipSystem(const LevelCtx& level);

 private:
  struct Waiting {
    IntVec2 Coord;
    EcsEntity Chip;
  };

  void HoldAt(IntVec2 coord);
  void ReleaseAt(IntVec2 coord);

  std::vector<Waiting> _waiting;
};

}  // namespace match3
