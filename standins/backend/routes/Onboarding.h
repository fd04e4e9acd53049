#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Whether the architect still leads the player through the present town.
bool IsOnFirstSteps(Call& call);

}  // namespace standins::backend
