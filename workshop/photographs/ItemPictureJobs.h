#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// Takes photographs of the toys on the merge-two board, for its panels and orders: `merge2/small/ITEM` and
// `merge2/large/ITEM` in the catalog `merge2`. Each toy that the game's settings name gets them.
std::vector<Job> ItemPictureJobs();

}  // namespace workshop
