/*
 * Makes a sheet of pictures of the models that the command line asks for. Parse fills a Look;
 * MakeSheet picks the recipes, settles the size of one picture and runs a job per recipe, which
 * builds, bakes and photographs the model. The sheet is pasted together from the files of those
 * jobs, so that step has to wait until the round has succeeded.
 */
#include "workshop/look/Look.h"

#include <fnmatch.h>

#include "engine/assets/ObjectReader.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/TakeValue.h"
#include "engine/files/GameFolder.h"
#include "engine/models/Photograph.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "workshop/models/Baking.h"
#include "workshop/models/ModelJobs.h"
#include "workshop/models/Showroom.h"
#include "workshop/models/ToyBuilder.h"

namespace workshop {

using namespace engine;
namespace fs = std::filesystem;

namespace {

constexpr Color Paper{0xF9 / 255.0f, 0xE6 / 255.0f, 0xC8 / 255.0f, 1};

fs::path PictureOf(const Recipe& recipe) { return fs::path("looks") / (recipe.Key + ".png"); }

// Along the lower edge of the area, before everything else.
void AddCaption(const std::string& words, const Rect& area, bool isAtDusk) {
  constexpr float Width = 400, Height = 24;
  // The canvas is laid out 400 units wide and shrunk to the area: for an area 2 wide the scale is
  // 0.005, and the caption is 0.12 high.
  float scale = area.Size.x / Width;
  Json text{{"Text", words}, {"Size", 15}, {"Color", isAtDusk ? "$Paper" : "$Ink"}};
  Json label{{"RectTransform", {{"Anchors", "Fill"}}}, {"Text", text}};
  auto caption =
      ObjectReader("the caption")
          .ReadOne(
              {{"RectTransform", {{"Size", {Width, Height}}}}, {"Canvas", {{"Mode", "World"}}}, {"children", {label}}});
  caption->GetTransform().SetLocalScale(Vec3(scale));
  // The area is measured along the view's axes, so the point is turned from those into the scene.
  // Half the height is added because the caption is placed by its middle.
  Vec3 place = toy_look::ViewAxes() * Vec3(area.Center().x, area.Min.y + Height * scale / 2, -100);
  PutIntoScene(caption, place, FromEuler(toy_look::ViewAngles));
}

void TakePicture(const Recipe& recipe, const Look& look, const fs::path& folder) {
  Toy toy = BuildToy(recipe);
  ModelData model = Bake(toy);
  Showroom showroom;
  showroom.Show(toy, model);
  showroom.Turn(look.Turn);
  showroom.SetDusk(look.IsAtDusk);
  Rect area = showroom.Frame(0.06f);
  bool isOnlyMarkers = area.Size == Vec2(0);
  // With nothing to frame, the area has no size; a side of 1 keeps the caption's scale and the
  // photograph from being zero.
  if (isOnlyMarkers) area.Size = Vec2(1);
  // The size stays as it is, so the whole frame moves down by a fortieth of its height and leaves
  // more room for the caption.
  area.Min.y -= area.Size.y * 0.025f;
  AddCaption(fmt::format("{}  {}", fs::path(toy.Key).filename().native(), model.Mesh.Indices.size() / 3), area,
             look.IsAtDusk);
  // Long enough for smoke to rise.
  if (!isOnlyMarkers) showroom.Wait(2);

  fs::create_directories((folder / PictureOf(recipe)).parent_path());
  Photograph(area, IntVec2(*look.Size), {.Background = AtDusk(Paper, look.IsAtDusk), .CatchesShadows = true})
      .SavePng(folder / PictureOf(recipe));
}

int ColumnsFor(int count) { return std::ceil(std::sqrt(count)); }

Picture SheetOf(const std::vector<Recipe>& recipes, const Look& look) {
  // Ten models get 4 columns and (10 + 3) / 4 = 3 rows, with two places left empty.
  int count = recipes.size(), columns = ColumnsFor(count), rows = (count + columns - 1) / columns;
  Picture sheet(IntVec2(columns, rows) * *look.Size, ToBytes(AtDusk(Paper, look.IsAtDusk)));
  for (int i = 0; i < count; ++i) {
    // The rows are counted from the far end: of 3 rows, the first models go to row 2 and the last
    // to row 0.
    sheet.Paste(IntVec2(i % columns, rows - 1 - i / columns) * *look.Size,
                Picture::Load(MadeFolder() / PictureOf(recipes[i])));
  }
  return sheet;
}

}  // namespace

Look Look::Parse(std::span<const std::string> arguments) {
  Look look{.Sheet = GameFolder() / "build/pictures/look.png"};
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& argument = arguments[i];
    auto value = [&] { return TakeValue(arguments, i); };
    auto number = [&] {
      auto text = value();
      auto amount = ParseNumber<float>(text);
      // Infinity and NaN are refused too; NaN would slip through the clamp of the size, and
      // converting it to an int is undefined.
      if (amount && std::isfinite(*amount)) return *amount;
      throw ArgumentError(fmt::format("{} wants a number such as 90, not '{}'", argument, text));
    };
    if (argument == "--dusk") {
      look.IsAtDusk = true;
    } else if (argument == "--turn") {
      look.Turn = number();
    } else if (argument == "--size") {
      look.Size = int(std::clamp(number(), 32.0f, 2048.0f));
    } else if (argument == "--picture") {
      look.Sheet = value();
    } else if (argument.starts_with("-")) {
      throw ArgumentError(fmt::format("There is no option {}", argument));
    } else {
      look.Names.push_back(argument);
    }
  }
  return look;
}

bool Look::Wants(const std::string& key) const {
  // The slashes around both make a name fit whole parts of a path only: `oak` finds `decors/oak`
  // and `oak/small`, but not `oaktree`. Without flags, `*` also runs across slashes.
  return Names.empty() || std::ranges::any_of(Names, [&](const std::string& name) {
           return fnmatch(fmt::format("*/{}/*", name).c_str(), fmt::format("/{}/", key).c_str(), 0) == 0;
         });
}

bool Look::MakeSheet(Workshop& workshop) const {
  auto recipes = ReadRecipes(GameFolder());
  std::erase_if(recipes, [this](auto& recipe) { return !Wants(recipe.Key); });
  if (recipes.empty()) throw ArgumentError("No model has such a name");
  Look look = *this;
  // Four models in 2 columns get 900 pixels each, ten in 4 columns get 450, and a hundred stop at
  // 256.
  look.Size = Size.value_or(std::clamp(1800 / ColumnsFor(recipes.size()), 256, 900));

  std::vector<Job> jobs;
  for (auto& recipe : recipes) {
    Job& job = jobs.emplace_back(JobFor(recipe, std::bind_front(TakePicture, recipe, look)));
    job.Sources.push_back("workshop/look");
    // What changes a single picture belongs here. The names and the sheet's path don't, so they
    // are left out.
    job.Settings += fmt::format("{} {} {}", IsAtDusk, Turn, *look.Size);
  }
  if (!workshop.Round("looks", {[&] { return jobs; }})) return false;

  // A bare file name has no parent path; once absolute, it has a folder to create.
  fs::create_directories(fs::absolute(Sheet).parent_path());
  SheetOf(recipes, look).SavePng(Sheet);
  fmt::print("{}\n", Sheet.native());
  return true;
}

}  // namespace workshop
