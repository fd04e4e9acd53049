#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// Packs each catalog into `served/catalogs/ID/`: from what people wrote in `content/catalogs/ID/`, and from what the
// crafts of earlier rounds made in `catalogs/ID/`.
std::vector<Job> CatalogJobs();

}  // namespace workshop
