#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// The tile data, from the facts that the models of the tiles have told, and the mask of the basic layout.
std::vector<Job> TileJobs();

}  // namespace workshop
