/*
 * Checks the table of rewards, the conversion to effects, the flights of loot and the booking by
 * name. The last two work on bare commands: the tests collect what is sent or booked in vectors
 * and call `OnComplete` themselves in place of a real flight.
 */
#include "engine/assets/Assets.h"
#include "engine/streams/Command.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localize.h"
#include "game/town/rewards/LootFlights.h"
#include "game/town/rewards/RewardFxUtils.h"
#include "game/town/rewards/RewardReceivedLogic.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {
namespace {

using data::RewardFxType;
using data::RewardType;
using testing::ElementsAre;
using testing::Pair;

// Goes through the enum, so a new kind with an effect fails here until it has a row with a
// picture, a HUD widget and both texts.
TEST(Rewards, EveryKindThatFliesHasAPictureTextsAndAPlaceInTheHud) {
  TestGame game;
  auto config = The<Assets>().Load<RewardsConfig>("config/town/RewardsConfig");
  for (auto& member : EnumMembers<RewardType>()) {
    if (!RewardFxUtils::ToRewardFxType(RewardType(member.Value))) continue;
    SCOPED_TRACE(member.Name);
    auto look = config->GetRewardLook(RewardType(member.Value));
    EXPECT_TRUE(look.RewardSprite);
    EXPECT_THAT(UiWidgetIds::HudWidgets(), testing::Contains(look.HudWidget));
    for (auto& key : {look.HeaderKey(), look.DescriptionKey()}) {
      // A text that is empty or still contains its key counts as missing.
      EXPECT_THAT(Localize(key).ToString(), testing::Not(testing::AnyOf("", testing::HasSubstr("ui_rewhint"))));
    }
  }
  // The way back from an effect: `Energy` finds the row of `ActionPoints`.
  EXPECT_EQ(config->GetEffectLook(RewardFxType::Energy).Type, RewardType::ActionPoints);
  EXPECT_EQ(config->GetEffectLook(RewardFxType::Collectable).HudWidget, UiWidgetIds::HudShop);
}

TEST(Rewards, OnlyWhatThereIsFliesAndKindsWithOneEffectFlyTogether) {
  // The two promo codes, 1 and 2, become 3 of one effect. `Fish` drops out for its 0, and
  // `ActionPointsBoost` because it has no effect.
  EXPECT_THAT(RewardFxUtils::RewardToRewardFx({{RewardType::Promo_Code_Option, 1},
                                               {RewardType::Fish, 0},
                                               {RewardType::ActionPointsBoost, 1},
                                               {RewardType::Coins, 5},
                                               {RewardType::Promo_Code_Pantrix, 2}}),
              ElementsAre(Pair(RewardFxType::Promocode, 3), Pair(RewardFxType::Coins, 5)));
}

TEST(Rewards, LootFliesByKindAndIsBookedWholeWithTheFirstArrival) {
  TestGame game;
  LootFlights flights{New<Command<RewardFxSceneEvent>>(), New<Command<RewardReceivedEvent>>()};
  std::vector<RewardFxSceneEvent> flying;
  std::vector<RewardReceivedEvent> booked;
  AddTo(game, flights.PlayRewardFx->Subscribe([&](const RewardFxSceneEvent& event) { flying.push_back(event); }));
  AddTo(game, flights.RewardReceived->Subscribe([&](const RewardReceivedEvent& event) { booked.push_back(event); }));
  data::RewardMap loot{{RewardType::Fish, 0}, {RewardType::Coins, 12}, {RewardType::ActionPoints, 3}};

  flights.FlyAll(loot, {1, 2, 3});
  ASSERT_EQ(flying.size(), 2u);
  // 12 coins fly as 7 particles, while 3 of `Energy` fly as 3. `Fish` with 0 gets no flight.
  EXPECT_EQ(std::tuple(flying[0].RewardType, flying[0].Amount, flying[0].ParticleCount),
            std::tuple(RewardFxType::Coins, 12, 7));
  EXPECT_EQ(std::tuple(flying[1].RewardType, flying[1].ParticleCount), std::tuple(RewardFxType::Energy, 3));
  EXPECT_TRUE(booked.empty());
  // The flights end in the opposite order on purpose: whichever arrives first books the whole
  // loot, and the other adds nothing.
  flying[1].OnComplete();
  flying[0].OnComplete();
  ASSERT_EQ(booked.size(), 1u);
  // The booking holds the loot as it was given, under the names of its kinds and with the 0 of
  // `Fish`.
  EXPECT_THAT(booked[0].Rewards, ElementsAre(Pair("Fish", 0), Pair("Coins", 12), Pair("ActionPoints", 3)));

  flying.clear();
  // The callback may find just the one booking from above, so it has to run before this loot is
  // booked.
  flights.FlyFirst(loot, {}, {0, 40}, [&] { EXPECT_EQ(booked.size(), 1u); });
  flights.FlyAll({{RewardType::Coins, 0}}, {});
  flights.FlyFirst({{RewardType::Coins, 0}}, {}, {}, {});
  // The two calls with 0 coins add one flight between them, of kind `Unknown`.
  ASSERT_EQ(flying.size(), 2u);
  EXPECT_EQ(flying[0].RewardType, RewardFxType::Coins);
  EXPECT_EQ(flying[1].RewardType, RewardFxType::Unknown);
  flying[0].OnComplete();
  // One kind flew, but the others of the loot are booked with it.
  EXPECT_EQ(booked.back().Rewards.at("ActionPoints"), 3);
}

TEST(Rewards, AreBookedByEitherOfTheirNamesOrAskedOfTheBackend) {
  TestGame game;
  auto received = New<Command<RewardReceivedEvent>>();
  std::vector<std::pair<RewardType, int>> added;
  std::vector<std::vector<RewardType>> synced;
  AddTo(game, New<RewardReceivedLogic>({
                  .RewardReceived = received,
                  .AddResource = [&](RewardType type, int amount) { added.emplace_back(type, amount); },
                  .SyncResources = [&](std::vector<RewardType> types) { synced.push_back(types); },
              }));

  // "Energy" and "Merge2_Time_2" are names of effects and are led back to a kind. "Coins" is
  // skipped for its 0. "coins" has the wrong case and "2" is no name, so both arrive as `None`
  // with their amounts.
  received->Execute({{{"Energy", 3}, {"Hook", 2}, {"Merge2_Time_2", 1}, {"Coins", 0}, {"coins", 4}, {"2", 5}}});
  // With `NeedSync` nothing is added; the kinds with an amount above 0 are asked for in a single
  // call.
  received->Execute({{{"Coins", 5}, {"Birds", 0}, {"Fish", 2}}, true});

  EXPECT_THAT(added, ElementsAre(Pair(RewardType::ActionPoints, 3), Pair(RewardType::Hook, 2),
                                 Pair(RewardType::Merge2_Chest_Booster_2, 1), Pair(RewardType::None, 4),
                                 Pair(RewardType::None, 5)));
  EXPECT_THAT(synced, ElementsAre(ElementsAre(RewardType::Coins, RewardType::Fish)));
}

}  // namespace
}  // namespace town
