#pragma once

#include "game/minigames/match3/bot/Survey.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// One game of the bot on a board of its own, which is opened for it and closed again. Errors in the log are among its
// faults.
match3::BotOutcome PlayTrial(const Ref<BoardSettingsStaticData>& level, const match3::Survey::Game& game);

// The levels of this game, for surveys.
match3::Survey::Source EarlierLevels();

}  // namespace minigames::match3earlier
