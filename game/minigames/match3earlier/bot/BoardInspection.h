#pragma once

#include "game/minigames/match3earlier/root/Level.h"

namespace minigames::match3earlier {

// Whether nothing moves, flies or is about to go off. When that has lasted a moment, the board rests.
bool IsBoardCalm(const LevelParts& level);

// All that is amiss with a board that rests. A feature adds its own conditions here.
std::vector<std::string> FaultsAtRest(const LevelParts& level);

}  // namespace minigames::match3earlier
