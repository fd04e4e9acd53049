/*
 * Plays whole claims through the menus' states: each test stages rewards, enters a claim and lets
 * time run until the town or the sheet is back. The checks cover the totals, the order in the row,
 * the hurried pace, a claim that is broken off and the way back to a sheet. The fixture sets the
 * amounts from which counting starts and counts how often the staged callback runs.
 */
#include "engine/frame/Clock.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/api/test/ApiFixture.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/global/locale/LocalePopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/rewards/claim/CapsulesRewardScreenUI.h"
#include "game/legacy/rewards/claim/ClaimState.h"
#include "game/legacy/rewards/claim/RewardAnimator.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/claim/UserToLocaleState.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

namespace {

using ui::zorvik::RewardType;

struct ClaimTest : api::ApiFixture {
  ClaimTest() {
    // The 160 are the 100 at the start plus the 50 and 10 that the first test claims, so the
    // answer agrees with what is counted locally.
    Servers->Answer("user-resources", R"({"userId": "7", "resourcesAmount": 160})");
    The<api::ApiData>().Get<api::ResourcesParser>()->SetData({"7", 100}, true);
    The<api::ApiData>().Get<api::ActionPointsParser>()->SetData({.CurrentAmount = 40, .Capacity = 100}, true);
    // The same amounts as were loaded above, so that the counters start from the player's real
    // balance.
    Staged.LockedCoins = 100;
    Staged.LockedEnergy = 40;
    Staged.UserProgress = Progress;
    Staged.OnComplete = [this] { ++Completed; };
    Menus.AddState<ClaimState>("main_to_claim");
    Menus.AddState<MainScreenShowState>("main_screen_show");
  }

  static int Coins() { return The<api::ApiData>().Get<api::ResourcesParser>()->GetLoadedData()->ResourcesAmount; }
  static int Energy() { return The<api::ApiData>().Get<api::ActionPointsParser>()->GetLoadedData()->CurrentAmount; }
  // Until the claim has led back to the town.
  float TimeToTheEnd() {
    float time = 0;
    // The limit of 30 seconds turns a claim that hangs into a long time instead of an endless
    // loop.
    while (Menus.State() != "main_screen_idle" && time < 30) {
      Game.Run(0.1f);
      time += 0.1f;
    }
    // The state changes before the stage has gone. This lets the hiding finish and time start
    // again, and isn't part of the result.
    Game.Run(0.5f);
    return time;
  }

  TownMenus Menus{Game,
                  "main_screen_idle - main_to_claim - main_screen_show - main_screen_idle - "
                  "user_screen_idle - user_to_claim, user_screen_idle - user_to_locale"};
  RewardScreenStatics& Staged = The<RewardScreenStatics>();
  Ref<api::UserProgress> Progress = AddTo(Game, New<api::UserProgress>());
  int Completed = 0;
};

}  // namespace

TEST_F(ClaimTest, OpensOneCapsuleAfterTheOtherAndCountsAllOfItOnce) {
  Staged.CommonReward = api::RewardData{.ActionPoints = 5, .Experience = 7, .Resources = 50};
  Staged.GlintraReward = api::RewardData{.ActionPoints = 3, .Resources = 10};
  Progress->TargetExp->Set(100);
  Menus.GoTo("main_to_claim");
  // Three kinds in the common reward and two for subscribers: a kind that is in both isn't merged.
  EXPECT_EQ(The<World>().FindAll<RewardAnimator>().size(), 5u);
  EXPECT_FALSE(Staged.CommonReward || Staged.GlintraReward);
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 0);

  TimeToTheEnd();
  // Coins make 100 + 50 + 10 = 160 and energy 40 + 5 + 3 = 48, so a reward that was counted twice
  // or left out would show.
  EXPECT_EQ(Coins(), 160);
  EXPECT_EQ(Energy(), 48);
  EXPECT_EQ(Progress->CurrentExp->Value(), 7);
  EXPECT_EQ(Completed, 1);
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 1);
  EXPECT_FALSE(TheScreen<CapsulesRewardScreenUI>()->IsEnabled());
}

TEST_F(ClaimTest, BeforeItFliesAllStandsInARowAndTheSubscribersPartBackwards) {
  Staged.CommonReward = api::RewardData{.Experience = 7};
  Staged.GlintraReward = api::RewardData{.ActionPoints = 3, .Resources = 10};
  Menus.GoTo("main_to_claim");
  auto rewards = The<World>().FindAll<RewardAnimator>();
  // A scale of exactly 0.5 is how the test recognises a reward that has taken its place in the
  // row.
  auto waits = [](auto& reward) { return reward->TextBlock()->LocalScale().x == 0.5f; };
  std::vector<RewardType> row;
  // Looks at every frame because the row stands only for a while, and keeps the order from the
  // last frame in which all were waiting.
  while (Menus.State() == "main_to_claim") {
    Game.Frame();
    if (!std::ranges::all_of(rewards, waits)) continue;
    // Sorted by their place on the screen, so the list reads from left to right.
    std::ranges::sort(rewards, {}, [](auto& reward) { return reward->TextBlock()->Position().x; });
    row.clear();
    for (auto& reward : rewards) row.push_back(reward->Type());
  }
  EXPECT_THAT(row, testing::ElementsAre(RewardType::Experience, RewardType::Resources, RewardType::ActionPoints));
}

TEST_F(ClaimTest, CanBeHurriedUntilTheMenuComes) {
  auto claim = [this](bool isHurried) {
    Staged.CommonReward = api::RewardData{.Experience = 7, .Resources = 50};
    Menus.GoTo("main_to_claim");
    // The tap speeds up the engine's clock. That scale is separate from the TimeScaler's, which
    // the claim holds at 0.
    if (isHurried) Game.Tap({187, 100});
    EXPECT_EQ(The<Clock>().TimeScale(), isHurried ? 4 : 1);
    float time = TimeToTheEnd();
    EXPECT_EQ(The<Clock>().TimeScale(), 1);
    return time;
  };
  float usual = claim(false);
  // The margin of a second keeps small differences between two runs from passing for a hurried
  // one.
  EXPECT_LT(claim(true), usual - 1);
}

TEST_F(ClaimTest, NothingStagedLeadsBackAtOnceAndABrokenOffClaimLeavesTheGamesPaceAlone) {
  Menus.GoTo("main_to_claim");
  EXPECT_LT(TimeToTheEnd(), 3);
  // An empty claim still counts as played to its end, so whoever staged it is told.
  EXPECT_EQ(Completed, 1);

  Staged.CommonReward = api::RewardData{.Resources = 50};
  Menus.GoTo("main_to_claim");
  Game.Tap({187, 100});
  // The stage goes while the clock runs at 4, and the pace has to return to 1 although the claim
  // never ends.
  TheScreen<CapsulesRewardScreenUI>()->Owner().Destroy();
  Game.Run(5);
  EXPECT_EQ(The<Clock>().TimeScale(), 1);
}

// Sheets of other menus stand in for the player's own.
TEST_F(ClaimTest, LeadsBackToTheSheetFromWhichItCame) {
  constexpr auto SheetTemplate = "legacy/games/Coins";
  auto sheet = TheScreen<ui::zorvik::ZorvikScreenUI>(SheetTemplate)->GetScreen<ui::zorvik::ZorvikPopupScreen>();
  // The sheet has to be open and settled first, because user_to_claim can only be entered from
  // user_screen_idle.
  sheet->PlayShowAnimation({}, [sheet] { sheet->SettleIn("user_screen_idle"); });
  Menus.Settle();
  auto isOpen = [&] {
    return sheet->IsEnabled() && sheet->GetNormalizedPos() == 1 && sheet->BackTransition()->TransitionValue() == 0 &&
           !Menus.IsLocked();
  };
  ASSERT_TRUE(isOpen());

  // Both states below take the same fields, as each of them leaves this sheet and comes back to
  // it.
  Json fields{{"SheetTemplate", SheetTemplate}, {"ReturnState", "user_screen_idle"}};
  Menus.AddState<ClaimState>("user_to_claim", fields);
  Staged.CommonReward = api::RewardData{.Resources = 50};
  Menus.GoTo("user_to_claim");
  EXPECT_FALSE(sheet->IsEnabled());
  Game.Run(10);
  EXPECT_EQ(Menus.State(), "user_screen_idle");
  EXPECT_TRUE(isOpen());
  EXPECT_EQ(Completed, 1);

  Menus.AddState<UserToLocaleState>("user_to_locale", fields);
  Menus.GoTo("user_to_locale");
  // At 1 the sheet has stepped back for the popup, and at 0, which isOpen asks for, it is in front
  // again.
  EXPECT_EQ(sheet->BackTransition()->TransitionValue(), 1);
  TheScreen<LocalePopupUI>()->Screen()->OnClose();
  Menus.Settle();
  EXPECT_EQ(Menus.State(), "user_screen_idle");
  EXPECT_TRUE(isOpen());
}

}  // namespace legacy
