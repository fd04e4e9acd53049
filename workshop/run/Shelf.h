#pragma once

#include "workshop/run/Job.h"

namespace workshop {

// Keeps the results of jobs by the hash of all that they follow from, as the compiler's cache does: going back to an
// earlier version of a model, or checking the game out a second time, makes nothing again.
class Shelf {
 public:
  Shelf(std::filesystem::path folder, std::filesystem::path sources);

  // Where the job's result lies once it is made.
  std::filesystem::path PlaceOf(const Job& job);

  // Whether a result lies there. That counts as using it.
  static bool Has(const std::filesystem::path& place);
  // Does the job. Its result is in its place whole or not at all.
  static void Make(const Job& job, const std::filesystem::path& place);

  // Throws away what nobody has used for so long.
  void Tidy(std::chrono::days unused) const;

 private:
  const std::string& HashOf(const std::filesystem::path& source);

  std::filesystem::path _folder;
  std::filesystem::path _sources;
  std::map<std::filesystem::path, std::string> _hashes;
};

}  // namespace workshop
