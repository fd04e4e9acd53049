#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Days begin at midnight UTC, and are counted from 1970.
int64_t DayOf(Call& call);
// "AVAILABLE" until today's reward is claimed.
const char* DescribeEverydayAvailability(Call& call);

}  // namespace standins::backend
