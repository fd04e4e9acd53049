/*
 * Derives the folders for made files and for art from `TOWN_ROOT`, which is fixed when the game is
 * built.
 */
#include "engine/files/GameFolder.h"

namespace engine {

const std::filesystem::path& GameFolder() {
  static const std::filesystem::path folder = TOWN_ROOT;
  return folder;
}

std::filesystem::path MadeFolder() { return GameFolder() / "build/made"; }

std::filesystem::path ArtFolder() {
  std::filesystem::path versions = GameFolder() / "build/art", folder;
  // Without art the answer is an empty path; the iterator would throw on a folder that doesn't
  // exist.
  if (!std::filesystem::exists(versions)) return folder;
  for (auto& version : std::filesystem::directory_iterator(versions)) folder = version.path();
  return folder;
}

}  // namespace engine
