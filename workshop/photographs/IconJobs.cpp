#include "workshop/photographs/IconJobs.h"

#include "engine/data/Json.h"
#include "engine/draw/Geometry.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "workshop/models/Baking.h"
#include "workshop/models/ModelJobs.h"
#include "workshop/models/Showroom.h"
#include "workshop/models/ToyBuilder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

// Of the pictures of the art package, with which those of this size are drawn in one step.
constexpr int ArtSize = 256;
// Rounder than in the game, where the same thing is smaller.
constexpr float Fine = 1.8f;

// Pale, with most of its colours: whoever looks for a thing looks for these first.
ByteColor Greyed(ByteColor pixel) {
  constexpr Color Pale{0.80f, 0.83f, 0.93f, 1};
  constexpr float ColorLeft = 0.65f, Paleness = 0.15f;
  Color color = FromBytes(pixel);
  float light = 0.3f * color.R + 0.6f * color.G + 0.1f * color.B;
  Color grey = Mix(Mix(Color{light, light, light, 1}, color, ColorLeft), Pale, Paleness);
  grey.A = color.A;
  return ToBytes(grey);
}

void MakeIcons(const Recipe& recipe, int size, const fs::path& folder) {
  Toy toy = BuildToy(recipe, Fine);
  Showroom showroom;
  showroom.Show(toy, Bake(toy));
  showroom.Turn(toy.Wanted.Pose);
  Picture icon = showroom.Preview(size);
  fs::path file = folder / "assets/icons" / (recipe.Key + ".png");
  fs::create_directories(file.parent_path());
  icon.SavePng(file);
  if (size != ArtSize) return;
  for (auto& pixel : icon.Pixels) pixel = Greyed(pixel);
  icon.SavePng(folder / "assets/icons" / (recipe.Key + "-grey.png"));
}

}  // namespace

std::vector<Job> IconJobs() {
  auto folders = ParseJson(ReadFile(GameFolder() / "content/icons.json")).get<std::map<std::string, int>>();
  std::vector<Job> jobs;
  for (auto& recipe : ReadRecipes(GameFolder())) {
    auto folder = folders.find(fs::path(recipe.Key).parent_path());
    if (folder == folders.end()) continue;
    Job& job = jobs.emplace_back(JobFor(recipe, std::bind_front(MakeIcons, recipe, folder->second)));
    job.Name = "The icons of " + recipe.Key;
    job.Sources.push_back("workshop/photographs");
    job.Sources.push_back("content/icons.json");
  }
  return jobs;
}

}  // namespace workshop
