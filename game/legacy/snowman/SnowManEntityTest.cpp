/*
 * Runs the snowman against a fake backend and a small graph of menus, with game time moved by
 * hand. Most cases set up the menus and the pinata's answers first, then tap until a claim has
 * been sent, and then let time pass to look at the menu, the input lock and the coins. The speech
 * logic is tested alone, without the backend.
 */
#include "game/legacy/snowman/SnowManEntity.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Calendar.h"
#include "engine/scene/Instantiate.h"
#include "game/api/test/ApiFixture.h"
#include "game/core/graph/State.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/snowman/SnowManView.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

using namespace std::chrono_literals;
using testing::ElementsAre;

namespace {

struct SnowmanTest : api::ApiFixture {
  void SetUp() override {
    // The player's own amounts are not to be had here, so the tests count coins by what the
    // RewardClaimed command reports.
    for (auto amount : {"action-points", "resources", "glintra"}) Servers->Answer(amount, "", 404);
    AddTo(Game, New<SnowManEntity>({
                    .TapPerform = Tapped,
                    .GetLocaleKeysCollection = [](auto&) { return std::vector<std::string>{"One", " ", "Two"}; },
                    .RewardClaimed = Claimed,
                }));
    AddTo(Game, Claimed->Subscribe([this](auto& reward) { Coins += reward.Resources; }));
  }

  void Menus(std::string_view lines) {
    _menus.emplace(Game, lines);
    _menus->AddState<core::graph::State>("main_to_claim");
  }
  // A negative wait puts the time in the past, so the present is due at once. The claim's own
  // answer names a time one hour ahead, after which he has only speech to give.
  void SetPinata(TimeSpan wait) {
    auto next = ToIsoText(The<Calendar>().UtcNow() + wait);
    Servers->Answer("pinatas/new-year-24", fmt::format(R"({{"nextRewardAvailableAt": "{}"}})", next));
    Servers->Answer("new-year-24/reward", fmt::format(R"({{"nextRewardAvailableAt": "{}",
      "lootBundle": {{"actionPoints": {{"points": 0}}, "experience": 0, "resources": 30}}}})",
                                                      ToIsoText(The<Calendar>().UtcNow() + 1h)));
  }
  // As often as he ever wants it, and once for him to ask the backend.
  void Play() {
    // Up to 11 taps: one that asks for the time and at most 10 that are counted. It stops as soon
    // as a claim has gone out, since the number drawn may be lower.
    for (int tap = 0; tap <= SnowManEntity::MaxTapCount && Servers->Count("reward") == 0; ++tap) {
      Tapped->Execute(Snowman);
      Game.Run(0.1f);
    }
  }

  std::optional<ui::zorvik::TestMenus> _menus;
  Ref<Command<Ref<Object>>> Tapped = New<Command<Ref<Object>>>();
  Ref<Command<api::RewardData>> Claimed = New<Command<api::RewardData>>();
  Ref<SnowManView> Snowman = Instantiate(The<Assets>().Load<SnowManView>("legacy/snowman/Snowman"));
  int Coins = 0;
};

}  // namespace

TEST(SnowmanSpeech, BeginsInItsOrderAndNeverSaysTheSameTwiceInARow) {
  TestGame game;
  SnowManSpeechLogic speech({"A", "", "B", "  ", "C"});
  std::vector<std::string> said;
  // Two of the five texts are blank, which leaves three, so 60 calls make 20 full rounds and "B"
  // comes once in each.
  for (int i = 0; i < 60; ++i) said.push_back(speech.GetNextSpeech());
  EXPECT_THAT(std::vector(said.begin(), said.begin() + 3), ElementsAre("A", "B", "C"));
  EXPECT_EQ(std::ranges::adjacent_find(said), said.end());
  EXPECT_EQ(std::ranges::count(said, "B"), 20);
  EXPECT_EQ(SnowManSpeechLogic({}).GetNextSpeech(), "");
}

TEST_F(SnowmanTest, GivesWhatIsDueAndThenOnlyTalks) {
  Menus("main_screen_idle - main_to_claim - main_screen_idle");
  SetPinata(-1h);
  Play();
  EXPECT_EQ(Servers->Count("reward"), 1);
  // Longer than the one second the star takes to come, after which the claim menu opens.
  Game.Run(1.5f);
  EXPECT_EQ(_menus->State(), "main_to_claim");
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->Resources, 30);
  EXPECT_EQ(Coins, 30);
  // Gives the star time to go. While the award lasts taps are ignored, and the count of 0 below
  // would prove nothing.
  Game.Run(2);

  Servers->Requests.clear();
  Play();
  EXPECT_EQ(Servers->Count("reward"), 0);
}

TEST_F(SnowmanTest, LeavesTheInputOpenWhenNothingCanBeShown) {
  // No way leads from here to the claim menu, so showing it fails.
  Menus("main_screen_idle");
  SetPinata(-1h);
  Play();
  Game.Run(0.5f);
  // Half a second in, the star is still on its way and the input is locked; at one and a half the
  // menu has failed and the lock is gone.
  EXPECT_TRUE(_menus->IsLocked());
  Game.Run(1);
  EXPECT_FALSE(_menus->IsLocked());
  EXPECT_EQ(Coins, 30);
}

TEST_F(SnowmanTest, TakesNobodyAwayFromWhereTheyHaveGoneMeanwhile) {
  Menus("main_screen_idle - main_to_claim, main_screen_idle - shop");
  SetPinata(-1h);
  auto answer = Servers->Requests.size();
  // Holds back the answer to the claim, so that the player can go to the shop before it arrives.
  Servers->Stall("new-year-24/reward");
  Play();
  ASSERT_GT(Servers->Requests.size(), answer);
  _menus->GoTo("shop");
  Servers->Requests.back()->Answer({.Body = R"({"lootBundle": {"actionPoints": {"points": 0}, "experience": 0,
      "resources": 30}})"});
  Game.Run(2);
  EXPECT_EQ(_menus->State(), "shop");
  EXPECT_FALSE(_menus->IsLocked());
  EXPECT_EQ(Coins, 30);
}

TEST_F(SnowmanTest, HasTheCoinsCountedThoughTheAnswerIsLost) {
  Menus("main_screen_idle");
  SetPinata(-1h);
  Servers->Answer("new-year-24/reward", "", 500);
  Play();
  Game.ExpectError("new-year-24:ApiPostClaimPinataReward failed with code=500");
  // Action points are asked for first and resources second, so the resources are the last request.
  EXPECT_TRUE(Servers->LastRequest().Url.ends_with("user/resources"));
}

TEST_F(SnowmanTest, AsksAgainUntilTheBackendTells) {
  Menus("main_screen_idle");
  Servers->Answer("pinatas/new-year-24", "{}", 404);
  for (int tap = 0; tap < 2; ++tap) {
    Tapped->Execute(Snowman);
    // Lets the answer arrive; a tap made while the request is still open would be ignored.
    Game.Run(1);
    Game.ExpectError("new-year-24:ApiGetPinata failed with code=404");
  }
  EXPECT_EQ(Servers->Count("new-year-24"), 2);
}

}  // namespace legacy
