#include "engine/base/Log.h"
#include "engine/base/Runtime.h"
#include "engine/files/GameFolder.h"
#include "workshop/run/Workshop.h"

namespace workshop {

namespace {

std::filesystem::path ShelfFolder() {
  if (const char* cache = std::getenv("XDG_CACHE_HOME")) return std::filesystem::path(cache) / "town-workshop";
  const char* home = std::getenv("HOME");
  return (home ? std::filesystem::path(home) : engine::GameFolder() / "build") / ".cache/town-workshop";
}

bool MakeAll() {
  Workshop workshop({.Sources = engine::GameFolder(), .Made = engine::MadeFolder(), .Shelf = ShelfFolder()});
  return workshop.Round("things", {}) && workshop.Round("packs", {});
}

}  // namespace

}  // namespace workshop

int main() {
  engine::Runtime runtime;
  bool isDone = false;
  engine::LogFailures([&] { isDone = workshop::MakeAll(); });
  return isDone ? 0 : 1;
}
