/*
 * Collects the files with one extension from a folder and all those below it.
 */
#include "game/tools/widgets/media/MadeFiles.h"

#include "engine/files/GameFolder.h"

namespace tools::widgets {

std::vector<std::filesystem::path> MadeFiles(const std::filesystem::path& folder, std::string_view extension) {
  std::vector<std::filesystem::path> files;
  std::error_code isMissing;
  // Given an error code, the iterator of a missing folder is empty instead of throwing, so callers
  // get an empty list.
  for (auto& file : std::filesystem::recursive_directory_iterator(MadeFolder() / folder, isMissing)) {
    if (file.path().extension() == extension) files.push_back(file);
  }
  // The file system promises no order.
  std::ranges::sort(files);
  return files;
}

}  // namespace tools::widgets
