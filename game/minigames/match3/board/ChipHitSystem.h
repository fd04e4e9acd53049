#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/HoldSystem.h"

namespace match3 {

// The one way in which matches, bonuses and boosters get at a chip.
class ChipHitSystem final : public Object {
 public:
  ChipHitSystem(Ref<Board> board, Ref<HoldSystem> holding) : _board(std::move(board)), _holding(std::move(holding)) {}

  // The chip stays where it is, to be destroyed or set off. Of several hits the first counts. False for a canister or
  // a nut.
  bool TryHit(EcsEntity chip, IntVec2 coord, std::optional<double> destroyTime, bool fromBonusOrBooster);
  // A bonus or a booster hits the chip in a cell, unless an obstacle shields it.
  void HitCell(IntVec2 coord);

 private:
  Ref<Board> _board;
  Ref<HoldSystem> _holding;
};

}  // namespace match3
