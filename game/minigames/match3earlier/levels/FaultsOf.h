#pragma once

#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// What keeps a level from being played, each in a sentence. Nothing for one that is done.
std::vector<std::string> FaultsOf(const BoardSettingsStaticData& level);

}  // namespace minigames::match3earlier
