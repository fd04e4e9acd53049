/*
 * Walks a folder recursively and keeps only regular files, so empty folders leave no trace.
 */
#include "workshop/run/Job.h"

namespace workshop {

std::vector<std::filesystem::path> FilesBelow(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  if (!std::filesystem::is_directory(folder)) return files;
  for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) files.push_back(entry.path().lexically_relative(folder));
  }
  // The file system promises no order, but Shelf hashes this list.
  std::ranges::sort(files);
  return files;
}

}  // namespace workshop
