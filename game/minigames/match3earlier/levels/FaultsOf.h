#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// Whether the goal asks for a number, and not for all that there is on the board.
bool NeedsCount(match3::TaskType goal);

// What keeps a level from being played, each in a sentence. Nothing for one that is done.
std::vector<std::string> FaultsOf(const BoardSettingsStaticData& level);

}  // namespace minigames::match3earlier
