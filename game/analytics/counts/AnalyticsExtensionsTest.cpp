/*
 * Checks the maps made from loot and from plain lists, including the order of their entries, which
 * ElementsAre compares too.
 */
#include "game/analytics/counts/AnalyticsExtensions.h"

#include "engine/test/TestGame.h"
#include "game/data/loot/LootExplanation.h"

namespace analytics {

using testing::ElementsAre;
using testing::Pair;

TEST(AnalyticsExtensions, LootTellsOnlyWhatItHoldsAndEachUnlockOnce) {
  TestGame game;
  using enum data::Match3ItemType;
  // The 9 GlintraPoints are missing from the result because HasPoints isn't set, and FISH because
  // its value is 0. HOOK is met twice and counted as 2.
  data::LootExplanation loot{
      .GlintraPoints = {.Amount = 9},
      .Currencies = {{0, data::GameCurrencyType::FISH}, {40, data::GameCurrencyType::COINS}},
      .ActionPoints = {5},
      .UnlockMetaIds = {12, 12},
      .Match3Items = {HOOK, BRUSH, HOOK},
  };
  EXPECT_THAT(
      LootExplanationToAnalyticsDictionary(loot),
      ElementsAre(Pair("ActionPoints", 5), Pair("HOOK", 2), Pair("BRUSH", 1), Pair("metaId=12", 1), Pair("COINS", 40)));
  game.ExpectError("failed to add entry with key=metaId=12");
}

TEST(AnalyticsExtensions, ElementsAreCountedOrAddedUpByKey) {
  using Item = std::pair<std::string, int>;
  std::vector<Item> items{{"tea", 2}, {"cup", 1}, {"tea", 5}};
  EXPECT_THAT(ToAnalyticsDictionary(items, &Item::first), ElementsAre(Pair("tea", 2), Pair("cup", 1)));
  // "tea" adds up to 2 + 5 = 7 and stays first, where it was first met.
  EXPECT_THAT(ToCountDictionary(items, &Item::first, &Item::second), ElementsAre(Pair("tea", 7), Pair("cup", 1)));
}

}  // namespace analytics
