#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// Pictures of models for the interface. Each model in one of the folders that `content/icons.json` names becomes the
// sprite `icons/KEY`, and `icons/KEY-grey` for as long as the player doesn't have it.
std::vector<Job> IconJobs();

}  // namespace workshop
