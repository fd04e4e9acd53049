/*
 * Checks how map items and their metas are read from JSON, cloned, and sorted by the tags of their
 * districts.
 */
#include "game/data/map/MapItem.h"

#include "engine/data/Records.h"

namespace data {

using MapItems = std::vector<Ref<MapItem>>;

TEST(MapItem, IsOfTheKindThatItsTypeNames) {
  // A type may be a name in any letter case, a number, or a number in text: 2 and "3" pick VEHICLE
  // and DISTRICT by their place in the enumeration.
  auto items = FromJsonText<MapItems>(R"([
      {"type": "IMMOVABLE", "id": 1, "startedCell": 4, "refund": {"value": 5, "type": "FISH"}, "labels": null,
       "meta": {"type": "IMMOVABLE", "partnerCategory": "GLINTRA_SCORE", "grid": {"sizeX": 2, "mask": null}}},
      {"type": "pErSoN", "meta": {"type": 2}},
      {"type": 2, "meta": {"name": "no type"}},
      {"type": "3", "meta": {"type": "DISTRICT", "grid": {"bounds": [{"minX": 4, "maxX": 4, "minY": 2, "maxY": 5}]}}},
      {"id": 5}, {"type": "7"}, {"type": "SPACESHIP"}, null])");

  EXPECT_EQ(AsDecor(items.at(0))->StartedCell, 4);
  EXPECT_EQ(items[0]->Refund, (GameCurrency{5, GameCurrencyType::FISH}));
  EXPECT_EQ(AsDecor(items[0]->Meta)->Grid.SizeX, 2);
  EXPECT_TRUE(AsVehicle(AsCharacter(items.at(1))->Meta)) << "a meta has a type of its own";
  // This meta has no type, so it is null while its item stays.
  EXPECT_FALSE(AsVehicle(items.at(2))->Meta);
  // Both bounds count: 4 to 4 is one cell, 2 to 5 is four.
  EXPECT_EQ(AsDistrict(AsDistrict(items.at(3))->Meta)->Grid.Bounds.at(0).Size(), IntVec2(1, 4));
  // Items without a known kind keep their places in the list as nulls.
  EXPECT_FALSE(items.at(4) || items.at(5) || items.at(6) || items.at(7));
  EXPECT_FALSE(AsDecor(items[4]));
  EXPECT_THROW(AsDecor(items[1]), InvalidCast);
}

TEST(MapItem, OneThatMakesNoSenseSpoilsTheWholeAnswer) {
  for (auto item : {"5", R"({"type": 1, "meta": "person"})"}) {
    // The doubled braces are fmt's way to write single ones; only the last pair takes the item.
    EXPECT_THROW(FromJsonText<MapItems>(fmt::format(R"([{{"type": 0}}, {}])", item)), BadData) << item;
  }
}

TEST(MapItem, ACloneIsOfTheSameKindAndSharesTheMeta) {
  auto item = FromJsonText<Ref<MapItem>>(R"({"type": "IMMOVABLE", "id": 3, "districtId": 8, "meta": {"type": 0}})");

  auto clone = AsDecor(item->Clone());
  // Equal JSON covers the fields of the derived kind too, such as "districtId".
  EXPECT_EQ(ToJson(Ref<MapItem>(clone)), ToJson(item));
  clone->DistrictId = 9;

  EXPECT_EQ(clone->Meta, item->Meta);
  EXPECT_EQ(AsDecor(item)->DistrictId, 8);
}

TEST(MapItem, ADistrictHasTheTypeOfTheFirstTagThatNamesOne) {
  auto district = New<DistrictMapItem>();
  EXPECT_FALSE(IsRegular(district) || IsRegular(nullptr));

  district->Meta = New<DistrictMeta>();
  // "new" names no type, so the second tag decides and the third is not reached. In the next case
  // one tag holds two words, and Tovnik wins by its place in the table, though it comes later in
  // the text.
  for (auto [tags, type] : std::initializer_list<std::pair<std::vector<std::string>, DistrictType>>{
           {{}, DistrictType::Tovnik},
           {{"new", "BIG_DISTRICT_TRANSACTIONS", "district_content"}, DistrictType::Transactions},
           {{"district_content district_tovnik"}, DistrictType::Tovnik},
           {{"district_centre"}, DistrictType::Centre},
       }) {
    district->Meta->Tags = tags;
    EXPECT_EQ(district->GetDistrictType(), type);
    EXPECT_EQ(IsRegular(district), type == DistrictType::Tovnik);
  }
}

TEST(Meta, TagsAreFoundWholeAndInAnyLetterCase) {
  std::vector<std::string> tags{"Winter", "Қыс"};
  // The second tag is Cyrillic, so lowering ASCII letters alone would miss it.
  EXPECT_TRUE(HasTag(tags, "wINTER") && HasTag(tags, "қЫС"));
  EXPECT_FALSE(HasTag(tags, "Win") || HasTag({}, ""));
}

}  // namespace data
