/*
 * Makes all that the workshop has to make, in three rounds, or draws one sheet of models when the
 * first argument is "look". Work gets the arguments without the program's name, and what it
 * returns becomes the exit status: 0 when all went well, 1 when something failed, 2 when the
 * arguments for a sheet were wrong.
 */
#include "engine/base/Log.h"
#include "engine/base/Runtime.h"
#include "engine/files/GameFolder.h"
#include "workshop/catalogs/CatalogJobs.h"
#include "workshop/catalogs/LoanJobs.h"
#include "workshop/look/Look.h"
#include "workshop/models/ModelJobs.h"
#include "workshop/photographs/IconJobs.h"
#include "workshop/photographs/ItemPictureJobs.h"
#include "workshop/pictures/PictureJobs.h"
#include "workshop/run/Workshop.h"
#include "workshop/songs/SongJobs.h"
#include "workshop/sounds/BankJobs.h"
#include "workshop/tiles/TileJobs.h"

namespace workshop {

namespace {

// Follows the XDG rule for caches, and falls back on the build folder when there is no HOME
// either.
std::filesystem::path ShelfFolder() {
  if (const char* cache = std::getenv("XDG_CACHE_HOME")) return std::filesystem::path(cache) / "town-workshop";
  const char* home = std::getenv("HOME");
  return (home ? std::filesystem::path(home) : engine::GameFolder() / "build") / ".cache/town-workshop";
}

// Draws a sheet of models, and answers how the program ends.
int DrawSheet(Workshop& workshop, std::span<const std::string> arguments) {
  try {
    return Look::Parse(arguments).MakeSheet(workshop) ? 0 : 1;
  } catch (const engine::ArgumentError& wrong) {
    fmt::print(stderr, "{}\n", wrong.what());
    return 2;
  }
}

// Makes everything, or with "look" such a sheet.
int Work(std::vector<std::string> arguments) {
  Workshop workshop({.Sources = engine::GameFolder(), .Made = engine::MadeFolder(), .Shelf = ShelfFolder()});
  if (!arguments.empty() && arguments.front() == "look") {
    return DrawSheet(workshop, std::span(arguments).subspan(1));
  }
  std::vector<Craft> things{sounds::BankJobs, songs::SongJobs, pictures::PictureJobs,
                            ModelJobs,        ItemPictureJobs, IconJobs};
  // A round starts only if the one before it succeeded, and after a failure nothing is tidied.
  bool isDone = workshop.Round("things", things) && workshop.Round("loans", {LoanJobs}) &&
                workshop.Round("packs", {CatalogJobs, TileJobs});
  if (isDone) workshop.Tidy();
  return isDone ? 0 : 1;
}

}  // namespace

}  // namespace workshop

int main(int count, char** arguments) {
  engine::Runtime runtime;
  // Stands as it is unless Work comes to its end.
  int status = 1;
  engine::LogFailures([&] { status = workshop::Work({arguments + 1, arguments + count}); });
  return status;
}
