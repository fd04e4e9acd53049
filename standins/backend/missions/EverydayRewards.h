#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// Days begin at midnight UTC, and are counted from 1970.
int64_t DayOf(Call& call);
// Whether what there is once a day has come again since that day.
bool IsOver(Call& call, int64_t day);
// "AVAILABLE" until today's reward is claimed.
const char* DescribeEverydayAvailability(Call& call);

}  // namespace standins::backend
