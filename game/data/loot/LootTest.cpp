/*
 * Checks how loot is parsed, added and counted by kind, and how the counts turn into effects and
 * text. Most cases start from JSON in which some keys are left out, so they also rely on absent
 * keys leaving a member at its default. Several expectations compare whole strings or number
 * lists, and so fix the order of the map entries as well as their counts.
 */
#include "engine/data/Records.h"
#include "game/data/loot/PossibleReward.h"
#include "game/data/loot/RewardsExtensions.h"

namespace data {

namespace {

// The entries that aren't empty, in their order.
template <class Map>
std::string Held(Map map) {
  // The ordered map keeps the order of insertion, so the text below still shows the order of the
  // source map.
  Map held;
  for (auto [kind, count] : map) {
    if (count != 0) held[kind] = count;
  }
  return ToJsonText(held);
}

// The keys as numbers, in map order, with the zero entries included: this shows which kinds are
// present and where, whatever their counts.
template <class Map>
std::vector<int> NumbersOfKinds(const Map& map) {
  std::vector<int> numbers;
  for (auto& entry : map) numbers.push_back(int(entry.first));
  return numbers;
}

}  // namespace

TEST(Loot, ExplanationsAddUp) {
  // The repeats are deliberate: two COINS entries and the id 2 twice show that merging also works
  // within one operand.
  auto left = FromJsonText<LootExplanation>(R"({"experience": 10, "glintraPoints": {"amount": 5, "country": "KZ"},
      "currencies": [{"type": "COINS", "value": 1}, {"type": "COINS", "value": 2}], "actionPoints": {"points": 1},
      "unlockMetaIds": [1, 2, 2], "match3Items": ["HOOK"], "promocodes": [{"service": "OPTION"}]})");
  auto right = FromJsonText<LootExplanation>(R"({"experience": 5, "glintraPoints": {"amount": 3}, "hasPoints": true,
      "currencies": [{"type": "FISH", "value": 1}, {"type": "COINS", "value": 4}], "actionPoints": {"points": 2},
      "unlockMetaIds": [2, 3], "match3Items": ["HOOK", "BRUSH"], "externalLootPieces": [{"externalId": "x"}]})");

  // Coins are 1 + 2 + 4 = 7 and stand before the fish because they appeared first. HOOK stays
  // twice, the id 2 stays once, and the country "KZ" is gone from the sum.
  EXPECT_EQ(ToJson(left + right), ParseJson(R"({"experience": 15,
      "glintraPoints": {"amount": 8, "campaignId": "", "country": ""}, "hasPoints": true,
      "currencies": [{"value": 7, "type": "COINS"}, {"value": 1, "type": "FISH"}], "actionPoints": {"points": 3},
      "unlockMetaIds": [1, 2, 3], "match3Items": ["HOOK", "HOOK", "BRUSH"],
      "externalLootPieces": [{"externalId": "x"}], "promocodes": [{"service": "OPTION"}]})"));
}

TEST(Loot, BothPartsOfALevelsLootAddUp) {
  auto loot = FromJsonText<CompositeDeliveredLoot>(R"({
      "commonPart": {"experience": 1, "glintraPoints": 2, "shopItemIds": [7, 7], "match3Items": [{"type": "HOOK", "id": 1}]},
      "bonusGlintraPart": {"glintraPoints": 3, "actionPoints": {"points": 4}, "shopItemIds": [8],
          "match3Items": [{"type": "HOOK", "id": 2}], "currencies": [{"type": "BIRDS", "value": 6}],
          "promocodes": [{"service": "PANTRIX"}], "externalLootPieces": [{"externalId": "ChestAll4"}]}})");

  auto sum = loot.CommonPart + loot.BonusGlintraPart;

  // The common part lists 7 twice; uniting the ids leaves one.
  EXPECT_THAT(sum.ShopItemIds, testing::ElementsAre(7, 8));
  // Both hooks count although their ids differ, as only the type matters here. Glintra points are
  // 2 + 3 = 5, and the currency comes last.
  EXPECT_EQ(ToPrintableString(ToRewardTypesDictionary(sum), false),
            "{ActionPoints: 4, Experience: 1, GlintraPoints: 5, Hook: 2, Promo_Code_Pantrix: 1, Merge2_Chest_All_4: 1, "
            "Birds: 6}");
}

TEST(Loot, AnExplanationListsWhatItHoldsByKind) {
  // Three entries are there to be passed over: the promo code and the currency of type NONE, and
  // "chestpark1", whose lower case matches no chest id.
  auto loot = FromJsonText<LootExplanation>(R"({"experience": 20, "glintraPoints": {"amount": 7},
      "match3Items": ["ERASER", "ERASER"], "promocodes": [{"service": "NONE"}],
      "currencies": [{"type": "NONE", "value": 9}, {"type": "COINS", "value": 5}, {"type": "COINS", "value": 7}],
      "externalLootPieces": [{"externalId": "ChestPark2"}, {"externalId": "chestpark1"}]})");

  EXPECT_EQ(ToPrintableString(loot.ToDictionary(), true),
            "{Coins: 12, GlintraPoints: 7, Experience: 20, Eraser: 2, Merge2_Chest_Park_2: 1}");
  // The two coin entries add up, 5 + 7.
  EXPECT_EQ(loot.GetCount(RewardType::Coins), 12);
  // No enumerator has the number 200, yet asking for it gives 0 and doesn't throw.
  EXPECT_EQ(loot.GetCount(RewardType(200)), 0);
  // Coins come first because the loot has no action points, the one counted kind with a lower
  // number.
  EXPECT_EQ(loot.FirstReward().Count, 12);
  EXPECT_FALSE(LootExplanation().FirstReward());
}

TEST(Loot, APossibleRewardBecomesABundle) {
  auto reward = FromJsonText<PossibleReward>(R"({"experience": 2, "actionPoints": 3, "glintraPointsAmountId": "9",
      "externalLoot": ["ChestEnergy1"], "promocodes": [1, 2], "collectibles": ["a"], "match3Items": ["BRUSH"], "stars": 4,
      "currencies": [{"type": "FISH", "value": 5}], "shopItemIds": [6]})");

  LootBundle bundle = reward.ToLootBundle();

  // The promo codes are missing here because their service is NONE. Glintra points and the
  // collectible never reached the bundle, and shop items have no kind of their own.
  EXPECT_EQ(Held(ToRewardTypesDictionary(bundle)),
            R"({"ActionPoints":3,"Experience":2,"DailyStar":4,"Brush":1,"Merge2_Chest_Energy_1":1,"Fish":5})");
  // The codes are still in the bundle, one entry for each number in the reward.
  EXPECT_EQ(bundle.Promocodes.size(), 2);
  EXPECT_EQ(bundle.ShopItemIds, reward.ShopItemIds);
}

TEST(Rewards, MapsKeepTheirOrderAndTheirZeros) {
  // Fish stand before coins, and coins are zero, to show that currencies follow the loot's own
  // order and that a listed zero still gets an entry.
  LootBundle loot{.Currencies = {{5, GameCurrencyType::FISH}, {0, GameCurrencyType::COINS}}};

  // The list ends with 19 and 2, Fish and Coins; 20, Birds, is absent because the loot doesn't
  // list them.
  EXPECT_THAT(NumbersOfKinds(ToRewardTypesDictionary(loot)),
              testing::ElementsAreArray({1,  4,  3,  38, 5,  6,  7,  17, 37, 16, 15, 8,  9,  10, 11, 21, 22, 23,
                                         24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 12, 13, 14, 19, 2}));
  // Three entries fewer than above, since four promo code kinds fall together in 13, Promocode.
  EXPECT_THAT(NumbersOfKinds(ToRewardFxTypesDictionary(loot)),
              testing::ElementsAreArray({3,  4,  12, 35, 7,  5,  6,  13, 9,  10, 11, 8,  16, 17, 18, 19, 20,
                                         21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 15, 1}));
  EXPECT_EQ(ToPrintableString({{RewardType::Coins, 0}}, true), "{Coins: 0}");
  EXPECT_EQ(ToPrintableString({{RewardType::Coins, 0}}, false), "{}");
}

TEST(Rewards, KindsThatShareAnEffectAreSummed) {
  using enum RewardType;
  // The two promo codes are kept apart by another kind, so their sum must land at the place of the
  // first.
  RewardMap rewards{{Promo_Code_Tradory, 1}, {Merge2_Chest_Park_1, 3}, {Promo_Code_Pantrix, 2}, {None, 1}};

  EXPECT_EQ(Held(ToRewardFxTypesDictionary(rewards)), R"({"Promocode":3,"Merge2_Park_1":3,"Unknown":1})");
  // Booster chests turn into the Time effects, with the same final number.
  EXPECT_EQ(Held(ToRewardFxTypesDictionary(LootBundle{.ExternalLootPieces = {{"ChestBoosters2"}}})),
            R"({"Merge2_Time_2":1})");
  // Both calls ask for a kind that has no row in the tables.
  EXPECT_THROW(ToRewardFxType(ActionPointsBoost), ArgumentError);
  EXPECT_THROW(ToRewardType(GameCurrencyType::NONE), ArgumentError);
}

}  // namespace data
