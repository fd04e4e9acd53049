#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/obstacles/LayeredSystem.h"

namespace match3 {

// Ties chips down. They can still be matched where they are, which tears off a strip instead.
class TapeSystem final : public BlockingSystem<TapeMark, EraseTapeReq, CellBlockerType::Tape> {
 public:
  explicit TapeSystem(const LevelCtx& level);

 private:
  void ShowHit(IntVec2 coord, int layersLeft) override;
  void OnLayersChanged(const Cell& cell, int layers) override;

  // By how many degrees more the strips of a cell turn as they fall.
  CellMap<float> _rotateOffsets{_grid.Size()};
};

}  // namespace match3
