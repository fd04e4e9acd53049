#pragma once

#include "engine/ecs/EcsEntity.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellComps.h"

namespace match3 {

// Folds what the obstacles report into the two answers that the board needs of a cell: whether its chip is kept in
// place, and whether that is kept out of matches.
class CellBlockerSystem final : public BoardSystem {
 public:
  explicit CellBlockerSystem(const LevelCtx& level);

 private:
  template <class Status>
  void SetFlag(EcsEntity cell, CellBlockerType kind, bool isSet);
};

}  // namespace match3
