/*
 * Makes a job of each recipe, and does it by building, checking, baking and writing the model. The
 * recipe is built once for the model itself, and again at another fineness where small things need
 * pictures or a plain mesh is wanted. The checks of cells and budget throw before the first file
 * is written, so a refused model leaves nothing behind from its run.
 */
#include "workshop/models/ModelJobs.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/StandIn.h"
#include "workshop/models/Baking.h"
#include "workshop/models/Lightmap.h"
#include "workshop/models/Showroom.h"
#include "workshop/models/Template.h"
#include "workshop/models/ToyBuilder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

// Phones show them half a screen wide.
constexpr int PictureSize = 512;
// Figures, vehicles and ornaments are small in the town, and fill their pictures all the same.
constexpr float FineForPictures = 2.5f;
// By how much of a pixel the sides of plain meshes may be off.
constexpr float HardlySeen = 0.5f;

bool IsSmall(const Toy::Settings& wanted) { return wanted.Turns || (wanted.Cells && wanted.Cells->x <= 2); }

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
  // Without a budget the count is compared with itself, which passes.
  if (triangles <= toy.Wanted.MostTriangles.value_or(triangles)) return;
  throw Failure(fmt::format("{} has {} triangles, and a budget of {}", toy.Key, triangles, *toy.Wanted.MostTriangles));
}

// Eaves may hang over a little; walls may not stand in the neighbour's garden.
void CheckCells(const Toy& toy) {
  constexpr float HeadHeight = 1.3f, Slack = 0.12f, Overhang = 0.45f;
  if (!toy.Wanted.Cells) return;
  for (auto& corner : toy.Sculpture.Corners) {
    Vec3 place = corner.Position;
    // Cells lie around the middle. With 2 by 2 of them a corner at an x of 1.3 is 0.3 beyond,
    // which is too much at a height of 1 and allowed at a height of 2.
    Vec2 beyond = glm::abs(Vec2(place.x, place.z)) - *toy.Wanted.Cells / 2.0f;
    if (std::max(beyond.x, beyond.y) <= (place.y < HeadHeight ? Slack : Overhang)) continue;
    throw Failure(fmt::format("{} leaves its cells at {:.2f},{:.2f},{:.2f}", toy.Key, place.x, place.y, place.z));
  }
}

void WritePicture(const fs::path& file, const Picture& picture) {
  fs::create_directories(file.parent_path());
  picture.SavePng(file);
}

}  // namespace

std::vector<Job> ModelJobs() {
  std::vector<Job> jobs;
  // The job keeps its own copy of the recipe, as the list is gone by the time the job runs.
  for (auto& recipe : ReadRecipes(GameFolder())) jobs.push_back(JobFor(recipe, std::bind_front(MakeModel, recipe)));
  return jobs;
}

Job JobFor(const Recipe& recipe, std::function<void(const fs::path&)> make) {
  return {"The model " + recipe.Key, Maker, recipe.Parts->Essence(recipe.Lines), std::move(make)};
}

void MakeModel(const Recipe& recipe, const fs::path& folder) {
  Toy toy = BuildToy(recipe);
  const Toy::Settings& wanted = toy.Wanted;
  CheckCells(toy);
  ModelData model = Bake(toy);
  CheckBudget(toy, model);
  // More points leave less room for error: 100 of them allow 0.005.
  if (wanted.Points) model.PlainMesh = Bake(BuildToy(recipe, 1, HardlySeen / *wanted.Points)).Mesh;

  fs::path home = wanted.Catalog.empty() ? folder / "assets" : folder / "catalogs" / wanted.Catalog;
  bool hasStandIn = wanted.HasStandIn && !wanted.Turns;
  if (hasStandIn || wanted.IsInShop || wanted.Clip) {
    Showroom showroom;
    if (hasStandIn) model.StandIn = MakeStandIn(model);
    // The finer bake serves the pictures alone; the model that is written stays as it was.
    showroom.Show(toy, IsSmall(wanted) ? Bake(BuildToy(recipe, FineForPictures)) : model);
    showroom.Turn(wanted.Pose);
    if (wanted.IsInShop) {
      Picture picture = showroom.Preview(PictureSize);
      WritePicture(home / "previews" / (toy.Key + ".png"), picture);
      WritePicture(folder / "catalogs/shop/shop" / (toy.Key + ".png"), picture);
    }
    if (wanted.Clip) WriteFile(folder / "served/Solvarn/Video/Prod" / (toy.Key + ".mp4"), showroom.Clip(*wanted.Clip));
  }
  // Has to come after the showroom and before `Encode`. It empties the model's shadow and lamps,
  // so the showroom would miss them if it came sooner, and the written file would hold them still
  // if it came later.
  if (wanted.Lightmap) WritePicture(home / "lightmaps" / (toy.Key + ".png"), TakeLightmap(model));

  Json made = TemplateOf(toy);
  // With neither triangles nor cards no `.model` file is written, so the template must not keep a
  // renderer that asks for one.
  bool isOnlyMarkers = model.Mesh.Indices.empty() && model.Cards.empty();
  if (isOnlyMarkers) made.erase("ModelRenderer");
  if (!isOnlyMarkers) WriteFile(home / (toy.Key + ".model"), model.Encode());
  WriteFile(home / "templates" / (toy.Key + ".json"), made.dump(1));
  if (!toy.Facts.empty()) WriteFile(folder / "facts" / (toy.Key + ".json"), toy.Facts.dump(1));
}

}  // namespace workshop
