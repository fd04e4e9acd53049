/*
 * Checks the guide from two sides: its exact text for a small component made up here, and its
 * completeness against the templates in the assets. The second test reads the guide back into one
 * text per name and looks up there each field that a template sets.
 */
#include "engine/scene/FieldGuide.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Register.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

enum class Wood { Oak, Birch };
BOOST_DESCRIBE_ENUM(Wood, Oak, Birch)

struct Cushion {
  float Softness = 0.5f;
  std::string Colour = "red";

  void Fields(engine::Fields& f) {
    f("Softness", Softness);
    f("Colour", Colour);
  }
};

// Has one field of each sort that the guide words differently: number, enum, list of records,
// reference and map, and an action besides.
class GuidedSeat final : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("Places", _places);
    f("Wood", _wood);
    f("Cushions", _cushions);
    f("Next", _next);
    f("Prices", _prices);
    f.Action("Fold", [] {});
  }

 private:
  int _places = 3;
  Wood _wood = Wood::Birch;
  std::vector<Cushion> _cushions;
  Ref<GuidedSeat> _next;
  std::map<std::string, int> _prices;
};

}  // namespace

COMPONENT(GuidedSeat)

TEST(FieldGuide, TellsWhatDataMaySay) {
  TestGame game;
  // The lists and maps are empty in a new seat, yet the guide shows one sample element, so a
  // reader sees their form.
  EXPECT_EQ(DescribeFields("guidedSEAT"), R"(GuidedSeat
  Places: 3
  Wood: "Oak | Birch"
  Cushions: [{"Softness":0.5,"Colour":"red"}]
  Next: "an object's GuidedSeat"
  Prices: {"key":0}
  does Fold

)");
}

TEST(FieldGuide, KnowsEachFieldThatAssetsFill) {
  TestGame game;
  std::map<std::string, std::string, std::less<>> guide;
  for (auto name : ComponentType::Names()) guide.emplace(name, "");
  std::istringstream lines(DescribeFields(""));
  std::string* fields = nullptr;
  for (std::string line; std::getline(lines, line);) {
    // A line that does not begin with a space is a name and opens a new entry; the lines after it
    // belong to that entry.
    if (!line.empty() && line[0] != ' ') fields = &guide[line];
    if (fields) *fields += line + "\n";
  }

  std::set<std::string> unknown;
  std::function<void(const Json&)> check = [&](const Json& object) {
    for (auto& [name, value] : object.items()) {
      auto part = guide.find(name);
      if (part != guide.end() && value.is_object()) {
        for (auto& [field, _] : value.items()) {
          // The name's own line comes first in the entry, so even the first field follows a line
          // break: "Places" is found as "\n  Places:". The guide does not list "enabled", so it is
          // let through.
          bool isOwn = field == "enabled" || part->second.find("\n  " + field + ":") != std::string::npos;
          if (!isOwn) unknown.insert(name + "." + field);
        }
      }
      // Children are objects of the same form, so the check calls itself for each.
      if (name == "children") std::ranges::for_each(value, check);
    }
  };
  for (auto folder : {"assets/templates/town", "assets/templates/ui"}) {
    for (auto& file : std::filesystem::recursive_directory_iterator(GameFolder() / folder)) {
      if (file.path().extension() == ".json") check(ParseJson(ReadFile(file.path())));
    }
  }
  EXPECT_THAT(unknown, testing::IsEmpty());
}

}  // namespace engine
