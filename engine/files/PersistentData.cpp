/*
 * Finds the game's folder by the XDG rules, with the home folder as the next choice, and turns
 * names into paths below it.
 */
#include "engine/files/PersistentData.h"

#include <pwd.h>
#include <unistd.h>

#include "engine/base/Failure.h"

namespace engine {

namespace {

// As the XDG base directory rules have it: a relative path counts as none.
std::filesystem::path AbsolutePathIn(const char* variable) {
  const char* value = std::getenv(variable);
  std::filesystem::path path = value ? value : "";
  return path.is_absolute() ? path : "";
}

std::filesystem::path HomeFolder() {
  // Without a usable HOME the system's user database is asked, and "/" is the last resort.
  auto home = AbsolutePathIn("HOME");
  if (!home.empty()) return home;
  const passwd* user = getpwuid(getuid());
  return user ? user->pw_dir : "/";
}

}  // namespace

PersistentData::PersistentData() : _folder(AbsolutePathIn("XDG_DATA_HOME")) {
  if (_folder.empty()) _folder = HomeFolder() / ".local/share";
  _folder /= "town";
}

std::filesystem::path PersistentData::PathOf(std::string_view file) const {
  std::filesystem::path path = _folder;
  // The leading slash has to go, since `/=` with an absolute path would replace the folder instead
  // of adding to it.
  for (auto& part : std::filesystem::path(file).relative_path()) {
    // System calls end a path at a zero byte, so the file opened would be another than the one
    // named.
    if (part == ".." || part.native().find('\0') != std::string::npos) {
      throw ArgumentError(fmt::format("'{}' is no file of the game's own", file));
    }
    path /= part;
  }
  return path;
}

}  // namespace engine
