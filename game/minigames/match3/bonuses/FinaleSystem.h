#pragma once

#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// Bonuses that are left on a won board go off one after the other, before the camera leaves it.
class FinaleSystem final : public BoardSystem {
 public:
  explicit FinaleSystem(const LevelCtx& level);

 private:
  Task<> SetOffBonuses();
};

}  // namespace match3
