/*
 * Drives the district screen with taps and pulls at screen positions, and checks the menu's state
 * and the words on the middle card. The fixture sets up the screen, its opening and closing states
 * and a first set of stats before each test. Claims go to the scripted server, which can refuse
 * them, hold them back or leave other requests unanswered.
 */
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/legacy/districts/DistrictCardView.h"
#include "game/legacy/districts/DistrictScreenUI.h"
#include "game/legacy/districts/DistrictStates.h"
#include "game/legacy/districts/test/DistrictsFixture.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

namespace {

struct DistrictScreenTest : DistrictsFixture {
  DistrictScreenTest() {
    Servers->Answer("user/resources", R"({"userId": "7", "resourcesAmount": 160})");
    Servers->Answer("action-points",
                    R"({"userId": "7", "currentAmount": 5, "capacity": 5, "restorationPeriod": "PT1M",
                        "nextPointRestoredInSec": null, "isInfinite": false, "infiniteInSec": null})");
    TheScreen<DistrictScreenUI>()->Init({.Mining = Mining, .OpenedRegions = Opened});
    Menus.AddState<MainToDistrictState>("districts_show");
    Menus.AddState<DistrictHideState>("districts_hide");
    // EAST is told of but not opened, and NORTH is opened but not told of, so the cards are those
    // of CENTER, SOUTH and WEST.
    Tell({{"CENTER", "REWARD_CLAIMED"}, {"SOUTH", "REWARD_ISSUED"}, {"EAST", "REWARD_ISSUED"}, {"WEST", ""}});
    Update();
  }

  void Pull(Vec2 from, Vec2 to) {
    Game.Press(from);
    // Ten steps, as a finger would move. The limit of 1.05 lets the last one reach the end in
    // spite of rounding in the repeated sum.
    for (float way = 0.1f; way < 1.05f; way += 0.1f) Game.Move(Mix(from, to, way));
    Game.Release();
  }
  Ref<DistrictCardView> MiddleCard() const {
    for (auto& card : The<World>().FindAll<DistrictCardView>()) {
      auto& rect = RectOf(*card);
      // The centre may be up to 5 off, from 182.5 to 192.5. While the list is between two cards
      // there may be none, and the caller gets the exception.
      if (std::abs(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)).x - 187.5f) < 5) return card;
    }
    throw NullReference("No card is in the middle");
  }
  std::string Reads(const char* part) const {
    return MiddleCard()->GetTransform().Find(part)->Owner().GetComponent<Text>()->GetText();
  }

  Ref<Property<RegionsConstants::RegionList>> Opened =
      New<Property<RegionsConstants::RegionList>>(RegionsConstants::RegionList{"CENTER", "SOUTH", "WEST", "NORTH"});
  TownMenus Menus{
      Game,
      "main_screen_idle - districts_show - districts_idle - districts_hide - main_screen_show - main_screen_idle, "
      "districts_idle - districts_hint - districts_idle, districts_idle - districts_claim_loot"};
};

}  // namespace

TEST_F(DistrictScreenTest, OpensOnTheRegionThatWasTappedAndStaysWhereThePlayerIs) {
  TheScreen<DistrictScreenUI>()->OpenOn("SOUTH");
  Menus.GoTo("districts_show");
  EXPECT_EQ(Menus.State(), "districts_idle");
  EXPECT_EQ(Reads("Title"), "South");
  EXPECT_TRUE(MiddleCard()->ClaimButton()->IsEnabled());
  Pull({300, 400}, {60, 400});
  Game.Run(1);
  EXPECT_EQ(Reads("Title"), "West") << "What is closed, or unknown to the backend, has no card";
  EXPECT_EQ(Reads("Unavailable/Words"), "It needs a building first");
  // An update that changes no set of cards mustn't take the player back to the region that was
  // tapped.
  Update();
  EXPECT_EQ(Reads("Title"), "West");

  Pull({187, 600}, {187, 100});
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_screen_show");
  EXPECT_FALSE(TheScreen<DistrictScreenUI>()->IsEnabled());
}

TEST_F(DistrictScreenTest, LeadsBackToTheTownAlsoWhenALessonOpensItsHintAtThatMoment) {
  Menus.GoTo("districts_show");
  core::graph::StateMachine::ChangeState("districts_hint");
  Pull({187, 600}, {187, 100});
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "districts_hint");
  // Leaving had to wait for the hint. Once that is closed, the screen goes on to the town without
  // another pull.
  core::graph::StateMachine::ChangeState("districts_idle");
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_screen_show");
}

TEST_F(DistrictScreenTest, CountsDownToTheNextReward) {
  Menus.GoTo("districts_show");
  // No region was tapped, so the first card is in the middle: CENTER, whose reward is already
  // claimed.
  EXPECT_EQ(Reads("Unavailable/Words"), "Saving up… 3h 59m");
  Game.Run(120);
  // Without other changes the words are renewed once a minute, so they may lag behind the clock by
  // as much.
  EXPECT_EQ(Reads("Unavailable/Words"), "Saving up… 3h 58m");
}

TEST_F(DistrictScreenTest, OffersARewardAgainThatTheBackendDidntGrant) {
  Servers->Answer("mining/claim", "{}", 500);
  TheScreen<DistrictScreenUI>()->OpenOn("SOUTH");
  Menus.GoTo("districts_show");
  for (int tap = 1; tap <= 2; ++tap) {
    Menus.Tap(*MiddleCard()->ClaimButton());
    Game.Run(5);
    // The second tap must send a request too: a refusal may not leave the region marked as
    // waiting.
    EXPECT_EQ(Servers->Count("mining/claim"), tap);
    EXPECT_EQ(Menus.State(), "districts_idle");
  }
}

TEST_F(DistrictScreenTest, StillShowsWhatItWaitsForWhenItIsOpenedAgain) {
  Menus.AddState<core::graph::State>("districts_claim_loot");
  Servers->Stall("mining/claim");
  auto isWaiting = [this] { return MiddleCard()->ClaimButton()->GetTransform().Find("Waiting")->Owner().IsActive(); };
  // The first round claims and leaves while the answer is held back. The second opens the screen
  // again, and has to find the dots still there.
  for (bool isAsked : {false, true}) {
    TheScreen<DistrictScreenUI>()->OpenOn("SOUTH");
    Menus.GoTo("districts_show");
    EXPECT_EQ(isWaiting(), isAsked);
    if (isAsked) break;
    Menus.Tap(*MiddleCard()->ClaimButton());
    Game.Run(0.2f);
    EXPECT_TRUE(isWaiting());
    Pull({187, 600}, {187, 100});
    Game.Run(1);
    ui::zorvik::ZorvikScreen::UnlockInput();
    Menus.GoTo("main_screen_idle");
  }
  // The answer comes only now, after the screen was closed and reopened, and still has to lead to
  // the loot and end the waiting.
  Servers->Requests.back()->Answer({.Body = R"({"status": "REWARD_CLAIMED", "regionName": "SOUTH"})"});
  Game.Run(0.2f);
  EXPECT_EQ(Menus.State(), "districts_claim_loot");
  EXPECT_FALSE(isWaiting());
}

TEST_F(DistrictScreenTest, GlidesOnToTheNextRewardAndLetsNobodyTouchTheListUntilThen) {
  Menus.AddState<core::graph::State>("districts_claim_loot");
  // SOUTH is claimed below, which leaves CENTER as the one to glide to.
  Tell({{"CENTER", "REWARD_ISSUED"}, {"SOUTH", "REWARD_ISSUED"}});
  Update();
  Servers->Answer("mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "SOUTH"})");
  TheScreen<DistrictScreenUI>()->OpenOn("SOUTH");
  Menus.GoTo("districts_show");
  Menus.Tap(*MiddleCard()->ClaimButton());
  Game.Run(1);
  ASSERT_EQ(Menus.State(), "districts_claim_loot");

  // As when everything has flown to its counter.
  auto screen = TheScreen<DistrictScreenUI>()->Screen();
  screen->PlayShowAnimation({}, [screen] { screen->SettleIn("districts_idle"); });
  // The glide starts after 0.5 seconds and takes at least 0.5 more, so the input is still locked
  // at 0.7. Between three cards it is at most two steps, 0.6 seconds, so all is over by 1.7.
  Game.Run(0.7f);
  EXPECT_TRUE(Menus.IsLocked());
  Game.Run(1);
  EXPECT_FALSE(Menus.IsLocked());
  EXPECT_EQ(Menus.State(), "districts_idle");
  EXPECT_EQ(Reads("Title"), "Centre");
}

TEST_F(DistrictScreenTest, ClaimsThoughNobodyTellsWhatThePlayerHasNow) {
  Servers->Stall("user/resources");
  TheScreen<DistrictScreenUI>()->OpenOn("SOUTH");
  Menus.GoTo("districts_show");
  Menus.Tap(*MiddleCard()->ClaimButton());
  // The player's resources never arrive, and waiting for them may not hold up the claim for longer
  // than this.
  Game.Run(5);
  EXPECT_EQ(Servers->Count("mining/claim"), 1);
}

}  // namespace legacy
