/*
 * Makes one job for each SVG drawing, which has `rsvg-convert` paint it as a PNG beside a small
 * JSON file with its scale. PictureJobs only lists the drawings; Paint does the work once a job is
 * given its folder.
 */
#include "workshop/pictures/PictureJobs.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace workshop::pictures {

namespace fs = std::filesystem;

namespace {

// As large as the pictures of the art package, with which they are then drawn in one step.
constexpr int PixelsPerUnit = 256;

void Paint(const fs::path& drawing, fs::path picture) {
  // This changes `picture` itself, which is a copy, so the extension is set again for the PNG.
  engine::WriteFile(picture.replace_extension(".json"), fmt::format(R"({{"PixelsPerUnit": {}}})", PixelsPerUnit));
  picture.replace_extension(".png");

  // 256 / 100 = 2.56 pixels for each unit of the drawing.
  auto zoom = fmt::format("{}", PixelsPerUnit / 100.0);
  const char* words[] = {"rsvg-convert", "--zoom", zoom.c_str(), "--output", picture.c_str(), drawing.c_str(), nullptr};
  pid_t painter = 0;
  int status = 0;
  // The picture counts only if the program could start, was waited for and ended with 0.
  if (posix_spawnp(&painter, words[0], nullptr, nullptr, const_cast<char**>(words), environ) != 0 ||
      waitpid(painter, &status, 0) != painter || status != 0) {
    throw engine::Failure(fmt::format("{} could not paint {}", words[0], drawing.native()));
  }
}

// A drawing comes with the game, unless it lies below "catalogs/ID/".
fs::path PlaceOf(const fs::path& file) { return *file.begin() == "catalogs" ? file : "assets/pictures" / file; }

}  // namespace

std::vector<Job> PictureJobs() {
  const fs::path sources = "content/pictures";
  std::vector<Job> jobs;
  for (auto& file : FilesBelow(engine::GameFolder() / sources)) {
    if (file.extension() != ".svg") continue;
    auto drawing = sources / file;
    // `file` is captured by value, as the list is gone when the job runs.
    jobs.push_back(
        {.Name = fmt::format("The picture {}", drawing.native()),
         .Sources = {drawing, "workshop/pictures"},
         .Make = [=](const fs::path& into) { Paint(engine::GameFolder() / drawing, into / PlaceOf(file)); }});
  }
  return jobs;
}

}  // namespace workshop::pictures
