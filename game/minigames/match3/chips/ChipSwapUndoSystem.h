#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// Decides what a finished swap comes to: a move with a match or a bonus, or nothing, so that the chips go back.
class ChipSwapUndoSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  // Sets off the bonuses in it, and answers whether it stands.
  bool Judge(IntVec2 first, IntVec2 second);
};

}  // namespace match3
