#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Whether this version may be played, and the feature toggles. The host hands the same to the game in its profile.
Json DescribeVersion(Call& call);

}  // namespace standins::backend
