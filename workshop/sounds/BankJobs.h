#pragma once

#include "workshop/run/Job.h"

namespace workshop::sounds {

// The craft of sound: a job for each folder below `content/sounds/`.
std::vector<Job> BankJobs();

// Makes the bank of such a folder, and writes it below `into` where its catalog is packed from.
void MakeBank(const std::filesystem::path& folder, const std::filesystem::path& into);

}  // namespace workshop::sounds
