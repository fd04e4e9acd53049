#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/obstacles/JoinedPieces.h"
#include "game/minigames/match3/obstacles/LayeredSystem.h"

namespace match3 {

// Walls chips in. It is the one obstacle in layers that matches beside it wear down, and it may hide an egg.
class StoneSystem final : public BlockingSystem<StoneMark, EraseStoneReq, CellBlockerType::Stone> {
 public:
  explicit StoneSystem(const LevelCtx& level);

 private:
  void EraseInNeighbourCells(const std::vector<IntVec2>& coords);
  void ShowHit(IntVec2 coord, int layersLeft) override;
  void OnLayersChanged(const Cell& cell, int layers) override;

  JoinedPieces _sides;
};

}  // namespace match3
