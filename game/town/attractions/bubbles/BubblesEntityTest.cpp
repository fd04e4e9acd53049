/*
 * Tests the bubbles of the town and the mystery prizes together, with the real settings and a
 * backend played by the fixture. Tests put people in the dictionary, send requests through
 * commands, let time run and look at the views that are left in the world. Taps go through the
 * click stream to the entity, which reports them to the prize logic by BubbleHidden; claims and
 * flights then wait until the test completes them.
 */
#include "game/town/attractions/bubbles/BubblesEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "game/content/TransformContent.h"
#include "game/town/attractions/bubbles/BubbleKeys.h"
#include "game/town/attractions/bubbles/BubblesConfig.h"
#include "game/town/attractions/bubbles/TovnikBubblesReward.h"
#include "game/town/attractions/test/AttractionFixture.h"

namespace town::attractions {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct TownBubbles : AttractionFixture {
  TownBubbles() {
    AddTo(Game, New<BubblesEntity>({
                    .BubblesConfig = Config,
                    .IsBubblesVisible = New<Property<bool>>(true),
                    .CharactersTransforms = People,
                    .BubbleVisibilityBounds = HideAreas,
                    .ShowBubble = ShowBubble,
                    .ShowEmoji = ShowEmoji,
                    .SceneClick = SceneClick,
                    .BubbleHidden = [this](auto& target) { BubbleHidden->Execute(target); },
                    .SimpleShowBubble = New<Command<Ref<Transform>, std::string, std::string, bool>>(),
                    .SimpleHideBubble = New<Command<std::string, bool>>(),
                }));
    // Coins grows when a reward is booked, not when the backend grants it.
    AddTo(Game, Loot.RewardReceived->Subscribe([this](auto& got) { Coins += got.Rewards.at("Coins"); }));
  }

  void AddPeople(int count) {
    while (count-- > 0) People->Add(++LastId, AddTo(Game, New<content::TransformContent>("Person"))->Get());
  }

  // The first number limits the prizes, the second the bubbles at once, and the third divided by
  // the second is the chance of a prize. The answer is read from Pinata at each question, so a
  // test can change it later.
  void OfferPrizes(int usages, int involved, int activatable) {
    Pinata = {.AvailableUsages = usages, .ClientPreferences = {involved, activatable}};
    auto ask = [this](std::string) {
      ++PinataQuestions;
      return Task<std::optional<data::PinataAvalibility>>::Done(Pinata);
    };
    AddTo(Game, New<TovnikBubblesReward>({ShowBubble, BubbleHidden, People, ask, GetPinataReward, Loot, Analytics}));
  }

  // Once all have come or gone.
  std::vector<std::string> Seen(float seconds = 0.5f) {
    Game.Run(seconds);
    std::vector<std::string> keys;
    for (auto& view : The<World>().FindAll<ui::bubbles::BubbleView>()) keys.push_back(view->Key());
    return keys;
  }

  // Tells whose bubble it was.
  int64_t TapAny() {
    // A target whose collider is off can't be hit by a finger. Tests rely on the failure below to
    // show that nothing can be tapped.
    for (auto& target : The<World>().FindAll<BubbleTarget>()) {
      if (!target->Owner().GetComponent<Collider>()->IsEnabled()) continue;
      Click(target);
      return target->Id;
    }
    throw Failure("There is nothing to tap");
  }

  void GrantCoins(int coins, int usagesLeft) {
    data::LootBundle loot{.Currencies = {{coins, data::GameCurrencyType::COINS}}};
    // Answers the latest claim, so a tap must have led to one before.
    Claims.back().Complete(data::PinataCollectReward{loot, The<Calendar>().UtcNow() + 60s, usagesLeft});
    Game.Frame();
  }

  Ref<BubblesConfig> Config = The<Assets>().Load<BubblesConfig>("config/town/BubblesConfig");
  Ref<Dictionary<int64_t, Ref<Transform>>> People = New<Dictionary<int64_t, Ref<Transform>>>();
  Ref<Collection<Ref<Collider>>> HideAreas = New<Collection<Ref<Collider>>>();
  Ref<Command<BubbleConfig>> ShowBubble = New<Command<BubbleConfig>>();
  Ref<Command<population::EmojiConfig>> ShowEmoji = New<Command<population::EmojiConfig>>();
  Ref<Command<Ref<BubbleTarget>>> BubbleHidden = New<Command<Ref<BubbleTarget>>>();
  data::PinataAvalibility Pinata;
  int64_t LastId = 0;
  int Coins = 0;
};

}  // namespace

TEST_F(TownBubbles, EveryFaceThatTheGameAsksForHasAView) {
  std::vector<std::string> keys;
  for (auto& view : Config->BubbleTemplates) keys.push_back(view->Key());
  // Templates beyond these keys are allowed.
  EXPECT_THAT(keys, testing::IsSupersetOf(BubbleKeys::Emotional));
  EXPECT_THAT(keys, testing::IsSupersetOf(BubbleKeys::Happy));
  EXPECT_THAT(keys, testing::IsSupersetOf(BubbleKeys::Sad));
}

TEST_F(TownBubbles, AnEmojiLastsItsTimeAndNeverSpoilsABubbleThatCameFirst) {
  AddPeople(1);
  int completions = 0;
  ShowEmoji->Execute(
      {.CharacterId = 1, .Type = population::EmojiType::Sad, .ShowTime = 2, .OnComplete = [&] { ++completions; }});
  EXPECT_THAT(Seen(), ElementsAre(testing::AnyOfArray(BubbleKeys::Sad)));
  // An emoji is shown with taps ignored, so its collider stays off.
  EXPECT_THROW(TapAny(), Failure);
  // Now 0.5 + 2 = 2.5 seconds have passed, more than the 2 it lasts.
  EXPECT_THAT(Seen(2), IsEmpty());
  EXPECT_EQ(completions, 1);

  ShowBubble->Execute({.ViewKey = BubbleKeys::Mystery});
  // Asked for in the same frame, the emoji still finds the place free; it is turned down a frame
  // later, when the bubble has it.
  ShowEmoji->Execute({.CharacterId = 1, .ShowTime = 1});
  EXPECT_THAT(Seen(3), ElementsAre(BubbleKeys::Mystery));
  TapAny();
  EXPECT_THAT(Seen(), IsEmpty());
}

TEST_F(TownBubbles, ABubbleWaitsWhileItsCharacterIsInAHideArea) {
  AddPeople(1);
  HideAreas->Add(Game.Blank<BoxCollider>());
  ShowBubble->Execute({.ViewKey = BubbleKeys::Mystery});
  // The first round holds back a bubble that was never shown, the second takes away one that was.
  for (int round = 0; round < 2; ++round) {
    People->At(1)->SetPosition({0, 0, 0});
    EXPECT_THAT(Seen(), IsEmpty());
    EXPECT_THROW(TapAny(), Failure);
    People->At(1)->SetPosition({5, 0, 0});
    EXPECT_THAT(Seen(), ElementsAre(BubbleKeys::Mystery));
  }
  EXPECT_EQ(TapAny(), 1);
}

TEST_F(TownBubbles, AModelMayHaveATargetOfItsOwn) {
  auto tall = AddTo(Game, New<content::TransformContent>("Tall"))->Get();
  // The target has to be there before the character is added, as it is searched for once, at that
  // moment.
  auto target = Instantiate(Config->BubbleTargetTemplate, tall.Get());
  People->Add(7, tall);
  // No second target was made from the template.
  EXPECT_THAT(The<World>().FindAll<BubbleTarget>(), ElementsAre(target));
  ShowBubble->Execute({.ViewKey = BubbleKeys::Mystery});
  Seen();
  EXPECT_EQ(TapAny(), 7);
}

TEST_F(TownBubbles, MysteriesFillUpAsPeopleComeAndGoOrAreFreeAgain) {
  AddPeople(1);
  ShowEmoji->Execute({.CharacterId = 1, .ShowTime = 1});
  OfferPrizes(5, 3, 1);
  // The emoji holds the one place, so the first mystery is lost and asked for again after 3
  // seconds; 4 are enough.
  EXPECT_THAT(Seen(4), ElementsAre(BubbleKeys::Mystery));

  AddPeople(2);
  EXPECT_THAT(Seen(), SizeIs(3));
  AddPeople(1);
  // Room is the smaller of 3 bubbles and 4 people, so the newcomer gets none.
  EXPECT_THAT(Seen(), SizeIs(3));
  People->Remove(2);
  EXPECT_THAT(Seen(), SizeIs(2));
  // The lost bubble is replaced after the retry pause, over the fourth person: 0.5 + 3 seconds are
  // past the 3 it takes.
  EXPECT_THAT(Seen(3), SizeIs(3));

  People->Remove(1);
  EXPECT_THAT(Seen(), SizeIs(2));
  EXPECT_THAT(Game.Survivors(), IsEmpty()) << "a bubble in the pool has forgotten its bearer";
}

TEST_F(TownBubbles, OnlyWhatTheBackendGrantsIsBookedEvenIfItsBearerWasSoldMeanwhile) {
  AddPeople(2);
  // One of one gives a chance of 1, so that each tap asks the backend.
  OfferPrizes(5, 1, 1);
  Seen();
  TapAny();
  Claims.back().Complete(std::nullopt);
  EXPECT_THAT(Seen(), ElementsAre(testing::AnyOfArray(BubbleKeys::Emotional)));
  EXPECT_THAT(Analytics->Last(), testing::StartsWith(R"({"has_reward":false,"reward":{},)"));
  // The face lasts a second, and its end brings the next mystery.
  EXPECT_THAT(Seen(1.5f), ElementsAre(BubbleKeys::Mystery));

  TapAny();
  GrantCoins(15, 4);
  EXPECT_THAT(Analytics->Last(), testing::HasSubstr(R"("Coins":15)"));
  // Until the flight lands there are neither coins nor a new bubble.
  EXPECT_THAT(Seen(), IsEmpty());
  EXPECT_EQ(Coins, 0);
  Flights.at(0).OnComplete();
  EXPECT_EQ(Coins, 15);
  EXPECT_THAT(Seen(), ElementsAre(BubbleKeys::Mystery));

  // The bearer goes while the claim is still open, so the prize has nowhere to fly from.
  People->Remove(TapAny());
  Game.Frame();
  GrantCoins(15, 3);
  // 15 + 15: the second prize is booked at once, and the count of flights stays at one.
  EXPECT_EQ(Coins, 30);
  EXPECT_THAT(Flights, SizeIs(1));
  EXPECT_THAT(Seen(), ElementsAre(BubbleKeys::Mystery));
}

TEST_F(TownBubbles, AfterTheLastPrizeItAsksWhenMoreAreDueAndThenOnlyNowAndThen) {
  AddPeople(1);
  OfferPrizes(1, 1, 1);
  Seen();
  TapAny();
  GrantCoins(15, 0);
  Flights.at(0).OnComplete();
  Pinata.AvailableUsages = 0;
  // The grant named a date 60 seconds ahead, so there is no new question yet.
  EXPECT_THAT(Seen(59), IsEmpty());
  EXPECT_EQ(PinataQuestions, 1);

  Game.Run(20);
  // Asked at about 60 seconds, the pinata is still empty and its date is past, so the next
  // question comes 30 seconds later.
  EXPECT_EQ(PinataQuestions, 2);
  Pinata.AvailableUsages = 5;
  // 59 + 20 + 12 = 91 seconds, just past the third question at about 90.
  EXPECT_THAT(Seen(12), ElementsAre(BubbleKeys::Mystery));
}

TEST(GetRewardRandom, AChanceOfOneInThreeNeverLosesFourTimesInARow) {
  // The same range as the seconds of a minute, which seed the draw in the game.
  for (uint32_t seed = 0; seed < 60; ++seed) {
    GetRewardRandom<bool> luck(seed);
    luck.UpdateWeights({{true, 1.0f / 3}, {false, 2.0f / 3}});
    int losses = 0, run = 0;
    for (int draw = 0; draw < 300; ++draw) {
      // Each loss adds a third to the winning outcome, so after three the next draw wins. A lucky
      // win in between doesn't wipe what was collected.
      run = luck.Next() ? 0 : run + 1;
      losses += run > 0;
      ASSERT_LT(run, 4) << seed;
    }
    // Three losses take four and a half draws, and bring one more win.
    EXPECT_NEAR(losses, 300 * 3 / 5.5, 25) << seed;
  }
}

}  // namespace town::attractions
