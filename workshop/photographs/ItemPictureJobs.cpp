/*
 * Makes one job for each item under "ItemModels" in the settings, which photographs the item's
 * model in two sizes. ItemPictureJobs finds the recipe and binds it with the item to TakePictures,
 * so a job needs only its folder when it runs. Building and baking wait until then.
 */
#include "workshop/photographs/ItemPictureJobs.h"

#include "engine/data/Json.h"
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

const fs::path Settings = "assets/config/minigames/merge/RootConfigPack.json";

void TakePictures(const Recipe& recipe, const std::string& item, const fs::path& folder) {
  constexpr float Fine = 2, Pose = 40;
  constexpr std::pair<const char*, int> sizes[] = {{"small", 128}, {"large", 256}};
  Toy toy = BuildToy(recipe);
  Showroom showroom;
  // What is seen has twice as many sides where it is round. The plain toy gives only the template
  // and the key.
  showroom.Show(toy, Bake(BuildToy(recipe, Fine)));
  showroom.Turn(Pose);
  for (auto& [name, size] : sizes) {
    auto file = folder / "catalogs/merge2/merge2" / name / (item + ".png");
    fs::create_directories(file.parent_path());
    showroom.Preview(size).SavePng(file);
  }
}

}  // namespace

std::vector<Job> ItemPictureJobs() {
  std::map<std::string, Recipe> toys;
  for (auto& recipe : ReadRecipes(GameFolder())) toys.emplace(recipe.Key, recipe);

  std::vector<Job> jobs;
  auto settings = ParseJson(ReadFile(GameFolder() / Settings));
  for (auto& [item, model] : settings.at("ItemModels").items()) {
    auto toy = toys.find(model.get<std::string>());
    // One unknown model stops the whole list, so a misspelt name shows at once.
    if (toy == toys.end()) throw Failure(fmt::format("{}: there is no model '{}'", item, model.get<std::string>()));
    Job job = JobFor(toy->second, std::bind_front(TakePictures, toy->second, item));
    job.Name = "The picture of " + item;
    job.Sources.push_back("workshop/photographs");
    // Two items may share a model, so the item is part of what the job follows from.
    job.Settings += item;
    jobs.push_back(std::move(job));
  }
  return jobs;
}

}  // namespace workshop
