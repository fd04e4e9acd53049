#pragma once

#include "standins/backend/PathPattern.h"

namespace standins::backend {

// Files that anybody may fetch, by paths that anybody may have made up. It is one or several folders that lie over each
// other; the first that has a file gives it.
class ServedFolder {
 public:
  explicit ServedFolder(std::vector<std::filesystem::path> layers);

  // The bytes of a file; nothing when there is none, or when the path would lead out.
  std::optional<std::string> Read(const Segments& path) const;
  std::set<std::string> FoldersIn(const std::string& folder) const;

 private:
  std::vector<std::filesystem::path> _layers;
};

}  // namespace standins::backend
