#pragma once

#include "workshop/run/Job.h"

namespace workshop::songs {

// The craft of songs: a job for each score below `content/songs/` and each round.
std::vector<Job> SongJobs();

// Makes one of them: its recording for the game's main catalog, and what comes with the game, a `ClipInfo` and its
// chart.
void MakeSong(const std::filesystem::path& score, int round, const std::filesystem::path& into);

}  // namespace workshop::songs
