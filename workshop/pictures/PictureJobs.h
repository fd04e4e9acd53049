#pragma once

#include "workshop/run/Job.h"

namespace workshop::pictures {

// Each drawing `content/pictures/KEY.svg` becomes the sprite `pictures/KEY`. A hundred of its units are one of the
// world. One below `content/pictures/catalogs/ID/` goes into that catalog, with the rest of its path as its key.
std::vector<Job> PictureJobs();

}  // namespace workshop::pictures
