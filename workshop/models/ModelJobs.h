#pragma once

#include "workshop/models/Recipe.h"
#include "workshop/run/Job.h"

namespace workshop {

// The craft of models: a job for each recipe in `content/models/`.
std::vector<Job> ModelJobs();

// A job that is done again when the maker changes, or a line that the recipe uses.
Job JobFor(const Recipe& recipe, std::function<void(const std::filesystem::path& folder)> make);

// Writes the model, its template, and what its settings ask for besides.
void MakeModel(const Recipe& recipe, const std::filesystem::path& folder);

}  // namespace workshop
