#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Whether the architect still leads the player through the present town.
bool IsOnFirstSteps(Call& call);
// Whether there is still a lesson to come over the older town. The last one waits in its list of games.
bool IsTaughtInTheOlderTown(Call& call);

}  // namespace standins::backend
