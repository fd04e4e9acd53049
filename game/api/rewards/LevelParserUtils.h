#pragma once

#include "engine/data/Json.h"
#include "game/api/rewards/ProgressData.h"

namespace api::LevelParserUtils {

// The levels in their order; those that lie beyond the player's are blocked. Without a list there is one blocked entry.
std::vector<ProgressData> ParseLevels(const Json& levels, int currentLevel);

}  // namespace api::LevelParserUtils
