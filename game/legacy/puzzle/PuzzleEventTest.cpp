/*
 * Plays the puzzle season from start to end against canned backend answers, a small state machine
 * of menus and a town of six people. The fixture prepares a player with 8 of 18 pieces and a piece
 * ready at once, and Begin creates the entity and lets it run for a moment. Tests then tap people
 * with Ask, press buttons in the menus and look at the bubbles, the state and the statics. Answers
 * set after Begin reach only the requests that follow.
 */
#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "game/api/test/ApiFixture.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/bubbles/BubblesConfig.h"
#include "game/legacy/bubbles/test/TestBubbles.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/puzzle/PuzzleEventEntity.h"
#include "game/legacy/puzzle/PuzzleStates.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/legacy/puzzle/PuzzleStoryTutorialUiView.h"
#include "game/legacy/puzzle/PuzzleStoryUiView.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"

namespace legacy {

using namespace std::chrono_literals;
using core::graph::StateMachine;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// The main menu, without anything to wait for.
class BackInTown final : public core::graph::State {
  // Opens the input and goes straight on to main_screen_idle, which is what sets IsIdle to true
  // again.
  void OnEnter() override {
    State::OnEnter();
    ui::zorvik::ZorvikScreen::UnlockInput();
    StateMachine::ChangeState("main_screen_idle");
  }
};
COMPONENT(BackInTown)

struct PuzzleEventTest : api::ApiFixture {
  PuzzleEventTest() {
    Menus.AddState<BackInTown>("main_screen_show");
    Menus.AddState<MainToPuzzleStoryTutorialState>("main_to_puzzle_tutor");
    Menus.AddState<MainToPuzzleStoryState>("main_to_puzzle_story");
    Season.IsEventAvailable = New<Property<bool>>(true);
    Season.IsShowNotification = New<Property<bool>>(false);
    Season.IsGameOpenEventCompleted->Set(true);
    // One short of the first picture, so a single right guess completes it.
    AnswerPieces(8);
    AnswerNext("puzzle-pinata", 0h);
    AnswerNext("puzzle-pinata/reward", 4h);
    Servers->Answer("season/landing", ToText({{"landingId", "puzzle_story"},
                                              {"levels", {Level("IN_PROGRESS", 100), Level("IN_PROGRESS", 200)}}}));
  }

  ~PuzzleEventTest() override {
    // Done in the destructor's body, while Town, Season and Menus still exist.
    if (Event) Event->Dispose();
  }

  static Json Level(const char* status, int coins) {
    return {{"level", coins / 100},
            {"levelStatus", {{"status", status}}},
            {"loot", {{"actionPoints", {{"points", 0}}}, {"experience", 0}, {"resources", coins}}},
            {"miniGameLevels", Json::array()}};
  }

  void AnswerPieces(int found) {
    Json stories = Json::array();
    // Two stories of nine pieces each, hence the target of 18.
    for (int order : {2, 1}) stories.push_back({{"imageKey", "gift"}, {"storyOrder", order}});
    Json counter = {{"current", found}, {"target", 18}};
    Servers->Answer("collectibles/puzzle",
                    ToText({{"progress", {{"counter", counter}}}, {"clientPreferences", stories}}));
  }
  void AnswerNext(const char* route, TimeSpan wait) {
    // Counted from the game's calendar, so a Jump in a test brings the time nearer.
    auto next = ToIsoText(The<Calendar>().UtcNow() + wait);
    Servers->Answer(route, ToText({{"nextRewardAvailableAt", next}, {"involvedActors", 5}}));
  }

  void Begin(bool knowsRules = true) {
    // Must match the key that ShowTutorial builds from the ids in Season, or the tutorial comes
    // before any search.
    if (knowsRules) The<Preferences>().Set("season_puzzle_story_99_puzzleTutorKey", 1);
    Event =
        AddTo(Game, New<PuzzleEventEntity>({
                        .Season = Season,
                        .IsOnMainScreen = IsIdle,
                        .Search = {.Targets = Town.Targets,
                                   .BubbleTapPerform = Town.Tapped,
                                   .ShowBubble = Town.ShowBubble,
                                   .HideBubble = Town.HideBubble,
                                   .BubblesConfig = The<Assets>().Load<BubblesConfig>("config/legacy/BubblesConfig")},
                    }));
    Game.Run(0.2f);
  }

  // Bubbles are shown in the order in which people join the search, so index 0 is the holder until
  // bubbles go away.
  Ref<IBubbleTarget> Asked(int index) const {
    return Town.Targets->GetTargetByTransform(Town.Shown.nth(index)->second.TargetTransform);
  }
  void Ask(const Ref<IBubbleTarget>& person) {
    Town.Tapped->Execute(person);
    Game.Run(0.1f);
  }
  template <class Screen>
  void Press(std::string_view button) {
    Menus.Settle();
    Menus.Tap(*FindChildInHierarchy(TheScreen<Screen>()->GetTransform(), button));
    Game.Run(1);
  }
  static int Found() { return The<PuzzleStatics>().Stories->Value().Current; }

  TownMenus Menus{
      Game,
      "main_screen_idle - main_to_puzzle_tutor - main_screen_show - main_screen_idle - main_to_puzzle_story - "
      "puzzle_idle - main_screen_show - main_to_claim, main_screen_idle - main_to_claim"};
  TestBubbles Town{Game, 6};
  SeasonalEventCtx Season{.LandingId = "puzzle_story", .SeasonalBusinessId = "season", .EventEndTimestamp = "99"};
  // Starts as true and then follows the state machine. It uses Game and Menus, so it has to be
  // declared after Menus.
  Ref<Property<bool>> IsIdle = [this] {
    auto isIdle = New<Property<bool>>(true);
    AddTo(Game, The<World>().Find<StateMachine>()->OnStateChanged().Subscribe(
                    [isIdle](auto&, auto& state) { isIdle->Set(state == "main_screen_idle"); }));
    return isIdle;
  }();
  Ref<PuzzleEventEntity> Event;
};

}  // namespace

TEST_F(PuzzleEventTest, AWrongGuessCostsNothingAndTheNinthPieceIsClaimedOnce) {
  Begin();
  EXPECT_TRUE(Season.IsShowNotification->Value());
  ASSERT_THAT(Town.Shown, SizeIs(5));
  auto holder = Asked(0), other = Asked(1);
  Ask(other);
  // Four mystery bubbles and one fail bubble, which goes after the 3 seconds of FailWaitTime.
  EXPECT_THAT(Town.Shown, SizeIs(5)) << "somebody is sorry";
  Game.Run(3);
  EXPECT_THAT(Town.Shown, SizeIs(4));
  // A wrong guess never reaches the backend.
  EXPECT_EQ(Servers->Count("reward"), 0);

  Ask(holder);
  EXPECT_THAT(Town.Shown, IsEmpty());
  Game.Run(3);
  EXPECT_EQ(Found(), 9);
  // The next piece is 4 hours away, by the answer to the reward request.
  EXPECT_FALSE(Season.IsShowNotification->Value());
  EXPECT_EQ(Menus.State(), "puzzle_idle");
  Press<PuzzleStoryUiView>("Collect");
  EXPECT_EQ(Menus.State(), "main_to_claim");
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->Resources, 100);

  // Stands in for the end of the claim screen, as ClaimReward waits for the time to be playing.
  The<core::TimeScaler>().Play();
  Menus.GoTo("main_screen_idle");
  The<Calendar>().Jump(4h);
  Game.Run(1);
  // Had the first picture not been marked as claimed, its story would open again here instead of a
  // new search.
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_THAT(Town.Shown, SizeIs(5)) << "the next picture begins";
}

TEST_F(PuzzleEventTest, TheLastPictureWinsTheSeason) {
  Servers->Answer("season/landing", ToText({{"landingId", "puzzle_story"},
                                            {"levels", {Level("REWARD_COLLECTED", 100), Level("IN_PROGRESS", 200)}}}));
  // The eighteenth piece completes the second picture, while the first is already collected and
  // needs no reveal.
  AnswerPieces(17);
  Begin();
  Ask(Asked(0));
  Game.Run(3);
  // All pictures are complete by now, but the reward of the last one is still unclaimed.
  EXPECT_FALSE(Season.IsGamePassedEventCompleted->Value());
  Press<PuzzleStoryUiView>("Collect");
  The<core::TimeScaler>().Play();
  Menus.GoTo("main_screen_idle");
  Game.Run(1);
  EXPECT_TRUE(Season.IsGamePassedEventCompleted->Value());
}

TEST_F(PuzzleEventTest, WhatTheBackendRefusesIsNoPiece) {
  Servers->Answer("puzzle-pinata/reward", "{}", 400);
  Begin();
  Ask(Asked(0));
  // The four others are hidden by EndSearch, and what remains is the holder being sorry.
  EXPECT_THAT(Town.Shown, SizeIs(1));
  // The entity has fetched its data again during Ask, with the old answers. A further request
  // would bring 7 pieces and an hour's wait, so the 8 found below show that there was none.
  AnswerNext("puzzle-pinata", 1h);
  AnswerPieces(7);
  Game.Run(4);
  EXPECT_EQ(Menus.Visited.size(), 0u);
  EXPECT_EQ(Found(), 8);
  EXPECT_THAT(Town.Shown, SizeIs(5)) << "one may try again";
  EXPECT_FALSE(Menus.IsLocked());
}

TEST_F(PuzzleEventTest, AnAnswerThatSaysNothingIsAskedForAgainWhenThePlayerIsBackInTheTown) {
  Servers->Answer("collectibles/puzzle", "{}");
  Begin();
  EXPECT_THAT(Town.Shown, IsEmpty());
  AnswerPieces(8);
  // Run waits for a change to true, so the player has to leave the town before coming back.
  for (bool isBack : {false, true}) IsIdle->Set(isBack);
  Game.Run(0.2f);
  EXPECT_THAT(Town.Shown, SizeIs(5));
  Game.TakeErrors();
}

TEST_F(PuzzleEventTest, ThePictureWhoseLastAnswerGotLostIsRevealedOnceTheTownIsLoadedAnew) {
  Servers->Stall("puzzle-pinata/reward");
  Begin();
  Servers->Answer("season/landing", ToText({{"landingId", "puzzle_story"},
                                            {"levels", {Level("REWARD_COLLECTED", 100), Level("IN_PROGRESS", 200)}}}));
  Ask(Asked(0));
  // Disposed of while the answer is stalled, with UnheardStory left at 8 / 9 = 0.
  Event->Dispose();
  AnswerPieces(9);
  AnswerNext("puzzle-pinata", 1h);
  // In the first town level 0 is collected but unheard, so the picture is revealed. Claiming it
  // clears UnheardStory, and the second town stays quiet.
  for (int town = 0; town < 2; ++town) {
    Begin();
    Game.Run(3);
    EXPECT_EQ(Menus.State(), town == 0 ? "puzzle_idle" : "main_screen_idle");
    if (town == 0) Press<PuzzleStoryUiView>("Collect");
    The<core::TimeScaler>().Play();
    Menus.GoTo("main_screen_idle");
    Event->Dispose();
  }
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->Resources, 100);
}

TEST_F(PuzzleEventTest, TheRulesAreToldOnceAfterTheSeasonHasBegun) {
  Season.IsGameOpenEventCompleted->Set(false);
  Begin(false);
  EXPECT_THAT(Town.Shown, IsEmpty());
  Season.IsGameOpenEventCompleted->Set(true);
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_to_puzzle_tutor");
  Press<PuzzleStoryTutorialUiView>("Primary");
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_THAT(Town.Shown, SizeIs(5));

  Event->Dispose();
  EXPECT_THAT(Town.Shown, IsEmpty()) << "the season is over";
  // Nine are wanted and all six are free, so disposal has released the five who were being asked.
  EXPECT_THAT(Town.Targets->TryReserveTargets(9), SizeIs(6));
}

TEST_F(PuzzleEventTest, WhoeverComesIntoAnEmptyTownIsAsked) {
  // Takes all six, so Start finds nobody and leaves a request, which the newcomer from Spawn then
  // answers.
  auto busy = Town.Targets->TryReserveTargets(9);
  Begin();
  EXPECT_THAT(Town.Shown, IsEmpty());
  Town.Spawn();
  EXPECT_THAT(Town.Shown, SizeIs(1));
}

TEST_F(PuzzleEventTest, WhoHoldsUpAPieceAsTheSeasonEndsIsFreeAgain) {
  Begin();
  Ask(Asked(0));
  // The holder is no longer in _selectedViews, so it is the _isTaking branch of OnDispose that
  // frees them.
  Event->Dispose();
  EXPECT_THAT(Town.Targets->TryReserveTargets(9), SizeIs(6));
}

TEST_F(PuzzleEventTest, WhoeverIsLedToAMenuWhileTheirPieceIsCountedCanUseIt) {
  // Set before the tap, because TakePiece subscribes to it only if it is there.
  The<AnswerWait>().IsTownBare = IsIdle;
  Begin();
  Servers->Stall("puzzle-pinata/reward");
  Ask(Asked(0));
  EXPECT_TRUE(Menus.IsLocked());
  // Leaving main_screen_idle turns IsIdle false, on which TakePiece's subscription unlocks
  // although the answer is still stalled.
  Menus.GoTo("main_to_puzzle_tutor");
}

}  // namespace legacy
