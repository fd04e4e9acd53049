#pragma once

#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// Whether nothing is under way, no booster is at work, and no canister is about to leave. When that has lasted a
// moment, the board rests.
bool IsBoardCalm(const LevelCtx& level);

// All that is amiss with a board that rests. A feature adds its own conditions here.
std::vector<std::string> FaultsOf(const LevelCtx& level);

}  // namespace match3
