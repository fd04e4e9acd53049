#include "workshop/models/ModelJobs.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/StandIn.h"
#include "workshop/models/Baking.h"
#include "workshop/models/Showroom.h"
#include "workshop/models/Template.h"
#include "workshop/models/ToyBuilder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

constexpr int PreviewSize = 256, ShopPictureSize = 512;
// Figures and vehicles are small in the town, and fill their pictures all the same.
constexpr float FineForPictures = 2.5f;

// Of the engine only what decides how files and pictures come out, or each of its changes would remake everything.
const std::vector<fs::path> Maker = {
    "workshop/script",
    "workshop/shapes",
    "workshop/baking",
    "workshop/models",
    "engine/models/ModelData.cpp",
    "engine/models/ModelMaterials.cpp",
    "engine/models/Photograph.cpp",
    "engine/models/StandIn.cpp",
    "engine/models/ToyLook.h",
};

void CheckBudget(const Toy& toy, const ModelData& model) {
  int triangles = model.Mesh.Indices.size() / 3;
  if (triangles <= toy.Wanted.MostTriangles.value_or(triangles)) return;
  throw Failure(fmt::format("{} has {} triangles, and a budget of {}", toy.Key, triangles, *toy.Wanted.MostTriangles));
}

void WritePicture(const fs::path& file, const Picture& picture) {
  fs::create_directories(file.parent_path());
  picture.SavePng(file);
}

}  // namespace

std::vector<Job> ModelJobs() {
  std::vector<Job> jobs;
  for (auto& recipe : ReadRecipes(GameFolder())) jobs.push_back(JobFor(recipe, std::bind_front(MakeModel, recipe)));
  return jobs;
}

Job JobFor(const Recipe& recipe, std::function<void(const fs::path&)> make) {
  return {"The model " + recipe.Key, Maker, recipe.Parts->Essence(recipe.Lines), std::move(make)};
}

void MakeModel(const Recipe& recipe, const fs::path& folder) {
  Toy toy = BuildToy(recipe);
  const Toy::Settings& wanted = toy.Wanted;
  ModelData model = Bake(toy);
  CheckBudget(toy, model);

  fs::path home = wanted.Catalog.empty() ? folder / "assets" : folder / "catalogs" / wanted.Catalog;
  bool hasStandIn = wanted.HasStandIn && !wanted.Turns;
  if (hasStandIn || wanted.IsInShop || wanted.Clip) {
    Showroom showroom;
    if (hasStandIn) model.StandIn = MakeStandIn(model);
    showroom.Show(toy, wanted.Turns ? Bake(BuildToy(recipe, FineForPictures)) : model);
    showroom.Turn(wanted.Pose);
    if (wanted.IsInShop) {
      WritePicture(home / "previews" / (toy.Key + ".png"), showroom.Preview(PreviewSize));
      WritePicture(folder / "catalogs/shop/shop" / (toy.Key + ".png"), showroom.Preview(ShopPictureSize));
    }
    if (wanted.Clip) WriteFile(folder / "served/Solvarn/Video/Prod" / (toy.Key + ".mp4"), showroom.Clip(*wanted.Clip));
  }
  WriteFile(home / (toy.Key + ".model"), model.Encode());
  WriteFile(home / "templates" / (toy.Key + ".json"), TemplateOf(toy).dump(1));
  if (!toy.Facts.empty()) WriteFile(folder / "facts" / (toy.Key + ".json"), toy.Facts.dump(1));
}

}  // namespace workshop
