#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// The older town's seasons that run for the player or are about to, as it reads their list. A newcomer has none yet.
std::vector<Json> DescribeLandings(Call& call);

// How much the player has found in the seasons of a landing that collects, and whether one of them runs for them.
int CollectedIn(Call& call, const std::string& landing);
bool IsLandingRunning(Call& call, const std::string& landing);

}  // namespace standins::backend
