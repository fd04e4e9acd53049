/*
 * Checks the sorting and copying of items on small JSON texts, and then the developers' lists
 * against the facts kept for their models.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/TestGame.h"
#include "game/town/map/items/DevMapItemProvider.h"

namespace town::map {

TEST(MapItemsProvider, SortsByKindAndHandsOutCopiesWithIdsOfTheirOwn) {
  TestGame game;
  auto provider = New<DevMapItemProvider>(std::vector<std::string>{
      R"([{"type": "DISTRICT", "id": 1}, {"type": 9}, {"type": "IMMOVABLE", "id": 2, "meta": {"type": "IMMOVABLE"}}])",
      R"([{"type": "PERSON", "id": 3}, {"type": "DISTRICT", "id": 4}])",
  });
  // Three elements of the first text and two of the second: the one of type 9 counts here, though
  // no list by kind has it.
  EXPECT_EQ(provider->Items().size(), 5u);
  // Id 4 comes from the second text, so this also checks that the lists are joined in order.
  EXPECT_EQ(provider->Districts().at(1)->Id, 4);
  EXPECT_EQ(provider->Characters().size(), 1u);
  EXPECT_FALSE(provider->RandomVehicle());

  auto copy = provider->RandomDecor();
  EXPECT_GE(copy->Id, 500);
  EXPECT_EQ(copy->Meta, provider->Decors().at(0)->Meta);
  EXPECT_EQ(provider->Decors().at(0)->Id, 2);

  // An object in place of a list has to be refused.
  EXPECT_THROW(New<DevMapItemProvider>(std::vector<std::string>{"{}"}), BadData);
}

TEST(MapItemsProvider, TheDevelopersTownDescribesItsModelsAsTheyAre) {
  TestGame game;
  for (auto list : DevMapItemProvider::Lists) {
    for (auto& item : ParseJson(The<Assets>().Load<TextAsset>(list)->Text())) {
      std::string key = item["meta"]["assetKey"];
      Json facts = ParseJson(ReadFile(MadeFolder() / "facts" / (key + ".json")));
      // Only the grid values that an item states are compared; an item without a grid passes with
      // nothing to compare.
      Json grid = item["meta"].value("grid", Json::object());
      for (auto& fact : grid.items()) EXPECT_EQ(fact.value(), facts[fact.key()]) << key;
    }
  }
}

}  // namespace town::map
