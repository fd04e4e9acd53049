#pragma once

#include "workshop/run/Job.h"

namespace workshop::pictures {

// Each drawing `content/pictures/KEY.svg` becomes the sprite `pictures/KEY`. A hundred of its units are one of the
// world.
std::vector<Job> PictureJobs();

}  // namespace workshop::pictures
