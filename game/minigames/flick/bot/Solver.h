#pragma once

#include "game/minigames/flick/bot/Swipe.h"

namespace minigames::flick {

// Finds swipes that win a level by trying. Of all that hit it takes those with which a clumsy finger would hit, too.
// They end where it knows no further.
std::vector<Swipe> Solve(int level);

// Which share of the games is won when each swipe is off by up to 4 degrees and a twentieth of its length.
float ShareOfClumsyWins(int level, const std::vector<Swipe>& swipes, int games);

// Which share of the games is won by somebody who sees the level for the first time: throws things in arcs that would
// end in the bag if nothing were in the way, and higher when that went wrong.
float ShareOfFirstWins(int level, int games);

}  // namespace minigames::flick
