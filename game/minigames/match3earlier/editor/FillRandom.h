#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// Fills a level with its own ordinary pieces, in such a way that nothing matches. Bonuses and blocks stay, and so does
// what lies in these cells. Answers what has come of it.
std::string_view FillRandom(BoardSettingsStaticData& level, const std::vector<IntVec2>& locked);

}  // namespace minigames::match3earlier
