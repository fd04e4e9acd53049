#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// Gives the older town's catalogs copies of what earlier rounds have made for the present one's, under names of their
// own: `content/older-town.json`.
std::vector<Job> LoanJobs();

}  // namespace workshop
