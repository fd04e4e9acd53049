#pragma once

#include "engine/data/Json.h"
#include "game/api/rewards/ProgressData.h"

namespace api::LevelParserUtils {

// The levels in their order; those that lie beyond the player's are blocked. Without a list there is one blocked entry.
std::vector<ProgressData> ParseLevels(const Json& levels, int currentLevel);
// The same from {"currentLevel": 3, "levelUpInfos": [...]}. Nothing without a list.
std::optional<std::vector<ProgressData>> ReadLevels(const Json& levelUpInfos);

}  // namespace api::LevelParserUtils
