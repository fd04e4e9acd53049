#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// The folder where the game keeps what must last: preferences, layouts, downloaded files. It is the player's own, in
// the place that the system sets aside for such things.
class PersistentData final : public Module {
 public:
  PersistentData();

  const std::filesystem::path& Folder() const { return _folder; }
  // Before anything was read.
  void SetFolder(std::filesystem::path folder) { _folder = std::move(folder); }

  // The place of a file in the folder. Names may come from outside, such as a player's id or an address: one that would
  // lead out of the folder is refused.
  std::filesystem::path PathOf(std::string_view file) const;

 private:
  std::filesystem::path _folder;
};

}  // namespace engine
