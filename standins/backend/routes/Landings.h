#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// The older town's seasons that run for the player or are about to, as it reads their list.
std::vector<Json> DescribeLandings(Call& call);

}  // namespace standins::backend
