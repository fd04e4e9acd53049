#include "engine/files/GameFolder.h"

namespace engine {

const std::filesystem::path& GameFolder() {
  static const std::filesystem::path folder = TOWN_ROOT;
  return folder;
}

std::filesystem::path MadeFolder() { return GameFolder() / "build/made"; }

}  // namespace engine
