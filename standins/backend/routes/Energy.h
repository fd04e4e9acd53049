#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// The player's energy at this moment. One point returns in each period up to the capacity; rewards may go beyond that.
int EnergyOf(Call& call);
// For `Grant` and `Charge`.
void SetEnergy(Call& call, int amount);

Json DescribeEnergy(Call& call);

}  // namespace standins::backend
