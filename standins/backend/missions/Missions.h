#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// The status of each mission that the player has, as the main screen's badges list them.
Json DescribeMissionBadges(Call& call);

}  // namespace standins::backend
