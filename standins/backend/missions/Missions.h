#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// The status of each mission that the player has, as the main screen's badges list them.
Json DescribeMissionBadges(Call& call);
// What the player is to place: the keys of models, or how they begin.
std::vector<std::string> ModelsForMissions(Call& call);

}  // namespace standins::backend
