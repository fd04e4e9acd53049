/*
 * Describes the job that makes the game's tile data and a cloud mask. `TileJobs` only sets it up;
 * `Make` later merges the fact files into one JSON file and paints the mask, both below the folder
 * it is given.
 */
#include "workshop/tiles/TileJobs.h"

#include <glm/gtc/noise.hpp>

#include "engine/data/Json.h"
#include "engine/draw/Picture.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

Json TileDataFrom(const fs::path& facts) {
  Json tiles = Json::array();
  for (auto& file : FilesBelow(facts)) {
    tiles.push_back({{"key", file.stem().string()}});
    // Comes after the key, so a fact file with a "key" of its own replaces the one from its file
    // name.
    tiles.back().update(ParseJson(ReadFile(facts / file)));
  }
  return {{"tiles", tiles}};
}

// Clouds that go on at the other side. Stones lie where they are darkest, and trees stand where they are brightest.
Picture MaskOfClouds() {
  constexpr int Size = 64, Clouds = 8;
  Picture mask{IntVec2(Size)};
  for (int y = 0; y < Size; ++y) {
    for (int x = 0; x < Size; ++x) {
      // 64 pixels cover 8 cells of noise, 8 pixels each, and the noise repeats after 8. Pixel 64
      // would equal pixel 0, so copies join without a seam.
      float noise = glm::perlin(Vec2(x, y) * float(Clouds) / float(Size), Vec2(Clouds));
      // Noise beyond about 0.71 either way is cut to plain black or white.
      float grey = std::clamp(0.5f + 0.7f * noise, 0.0f, 1.0f);
      mask.At(x, y) = ToBytes(Color{grey, grey, grey, 1});
    }
  }
  return mask;
}

}  // namespace

std::vector<Job> TileJobs() {
  fs::path facts = MadeFolder() / "facts/tiles";
  // `Make` holds its own copy of `facts`, since the local path is gone once this function returns.
  return {{
      .Name = "The tile data",
      .Sources = {facts.lexically_relative(GameFolder()), "workshop/tiles"},
      .Make =
          [facts](const fs::path& folder) {
            WriteFile(folder / "assets/tiles/TileData.json", TileDataFrom(facts).dump(1));
            MaskOfClouds().SavePng(folder / "assets/tiles/mask.png");
          },
  }};
}

}  // namespace workshop
