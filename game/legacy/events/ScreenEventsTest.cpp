/*
 * Tests two events that take the player somewhere, each given its turn by a real
 * `GameEventsTrack`. The fixture for links joins a menu graph to the event: a change of state sets
 * `IsIdle`, and `Follow`, `State` and `Return` give the menu state reached after some frames. The
 * last test replaces the placing screen, the purchase and the arrow by properties, commands and
 * callbacks, and reads the order of the arrow's calls from a string.
 */
#include "game/core/graph/State.h"
#include "game/legacy/camera/test/MapCamera.h"
#include "game/legacy/events/GameEventsTrack.h"
#include "game/legacy/events/TovnikBuildingPlacementEvent.h"
#include "game/legacy/events/TovnikDeepLinkScreenEvent.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/products/test/MapOfProducts.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"

namespace legacy {

namespace {

using core::graph::StateMachine;

struct DeepLinkEventTest : testing::Test {
  DeepLinkEventTest() {
    for (auto id :
         {"user_screen_show", "mini_games_screen_show", "daily_show", "main_to_circuitvale", "seasonal_show"}) {
      Menus.AddState<core::graph::State>(id);
    }
    auto machine = The<World>().Find<StateMachine>();
    // Without this the event wouldn't learn that the player has left the town or returned to it.
    AddTo(Game, machine->OnStateChanged().Subscribe(
                    [this](const std::string&, const std::string& to) { IsIdle->Set(to == "main_screen_idle"); }));
    Track->AddEvent(Event, 1);
    Track->Run();
  }

  // Where the player is once the link has done what it can.
  std::string Follow(DeepLinkShowParameters link) {
    Link->Set(std::move(link));
    return State();
  }
  std::string State() {
    Game.Run(0.1f);
    // The property must be empty even when the link can't be followed yet, so whatever still waits
    // is kept by the event itself.
    EXPECT_FALSE(Link->Value()) << "It was taken";
    return Menus.State();
  }
  std::string Return() {
    StateMachine::ChangeState("main_screen_idle");
    return State();
  }

  TestGame Game;
  // Every screen is reached from the bare town and leads back there only, so a link that comes
  // while another screen is open has to wait.
  TownMenus Menus{Game,
                  "main_screen_idle - user_screen_show - main_screen_idle, "
                  "main_screen_idle - mini_games_screen_show - main_screen_idle, "
                  "main_screen_idle - daily_show - main_screen_idle, "
                  "main_screen_idle - main_to_circuitvale - main_screen_idle, "
                  "main_screen_idle - seasonal_show - main_screen_idle"};
  Ref<Property<std::optional<DeepLinkShowParameters>>> Link = New<Property<std::optional<DeepLinkShowParameters>>>();
  Ref<Property<bool>> IsIdle = New<Property<bool>>(true), HasDaily = New<Property<bool>>(false);
  Ref<Property<int>> Level = New<Property<int>>(1);
  Ref<Collection<SeasonalEventCtx>> Seasons = New<Collection<SeasonalEventCtx>>();
  Ref<TovnikDeepLinkScreenEvent> Event = AddTo(Game, New<TovnikDeepLinkScreenEvent>({.DeepLinkShowParams = Link,
                                                                                     .IsMainScreenIdle = IsIdle,
                                                                                     .SeasonalCtxColl = Seasons,
                                                                                     .UserLevel = Level,
                                                                                     .IsDailyAvailable = HasDaily}));
  Ref<GameEventsTrack> Track = AddTo(Game, New<GameEventsTrack>());
};

}  // namespace

TEST_F(DeepLinkEventTest, ALinkWaitsForTheBareTownAndNeverHoldsUpTheNextOne) {
  EXPECT_EQ(Follow({"userScreen"}), "user_screen_show");
  // The link is taken but not followed, as the user screen is still open; the return to the town
  // brings it.
  EXPECT_EQ(Follow({.DeepLinkName = "miniGame", .MiniGameName = "stack"}), "user_screen_show");
  EXPECT_EQ(Return(), "mini_games_screen_show");
  EXPECT_EQ(The<GamesListPlace>().GameToShow, "stack");
  EXPECT_EQ(Return(), "main_screen_idle");
  for (auto& link : {DeepLinkShowParameters{"promoCodes"}, {"partnerLanding"}, {"elsewhere"}}) {
    EXPECT_EQ(Follow(link), "main_screen_idle") << link.DeepLinkName << " leads nowhere here";
  }
  // After three links that led nowhere a good one still works, so none of them has kept the turn.
  EXPECT_EQ(Follow({"userScreen"}), "user_screen_show");
}

TEST_F(DeepLinkEventTest, AScreenComesOnceItIsAvailableAndNotAgain) {
  // The level is 1, which isn't enough for this screen. The link stays pending and is followed as
  // soon as the level becomes 2.
  EXPECT_EQ(Follow({"circuitvale"}), "main_screen_idle");
  Level->Set(2);
  EXPECT_EQ(State(), "main_to_circuitvale");
  Return();
  // Another change of level must not open the screen again, since the link was used up by the
  // first.
  Level->Set(3);
  EXPECT_EQ(State(), "main_screen_idle");

  EXPECT_EQ(Follow({"daily"}), "main_screen_idle");
  EXPECT_EQ(Follow({"userScreen"}), "user_screen_show");
  Return();
  // Only the newest link is remembered: the user screen replaced the waiting daily one, so its
  // becoming available has no effect.
  HasDaily->Set(true);
  EXPECT_EQ(State(), "main_screen_idle") << "The player has followed another link since";
  EXPECT_EQ(Follow({"daily"}), "daily_show");
}

TEST_F(DeepLinkEventTest, ALinkToLastYearsSeasonShowsTheOneThatRuns) {
  auto popup = Menus.AddState<SeasonalShowState>("elsewhere");
  // The season and the link share the landing id "cabbo" but differ in the business id, "new"
  // against "old", so the season has to be found by the former.
  SeasonalEventCtx season{.LandingId = "cabbo", .SeasonalBusinessId = "new"};
  season.IsEventAvailable = New<Property<bool>>(true);
  // The season counts as told already; otherwise the link would lead nowhere, as the next test
  // shows.
  season.IsGameOpenEventCompleted->Set(true);
  Seasons->Add(season);
  EXPECT_EQ(Follow({.DeepLinkName = "seasonalEvent", .GameBusinessId = "cabbo", .SeasonalBusinessId = "old"}),
            "seasonal_show");
  EXPECT_EQ(popup->SeasonalBusinessId(), "new");
}

TEST_F(DeepLinkEventTest, ALinkToASeasonLeadsNowhereOnceThatIsOverOrAsLongAsItIsStillToBeTold) {
  auto isRunning = New<Property<bool>>(true);
  SeasonalEventCtx season{.LandingId = "cabbo", .SeasonalBusinessId = "s", .IsEventAvailable = isRunning};
  Seasons->Add(season);
  DeepLinkShowParameters link{.DeepLinkName = "seasonalEvent", .GameBusinessId = "cabbo", .SeasonalBusinessId = "s"};
  // The season runs, but its opening hasn't been told yet. Completing that afterwards must not
  // revive the link.
  Follow(link);
  season.IsGameOpenEventCompleted->Set(true);
  EXPECT_EQ(State(), "main_screen_idle") << "The player was led there as they were told";

  // Leaves the town first, so that the link to the season is still waiting when the season ends.
  // It is then judged by how things are on the return, and not when it came.
  Follow({"userScreen"});
  Follow(link);
  isRunning->Set(false);
  EXPECT_EQ(Return(), "main_screen_idle");
}

TEST_F(MapOfProducts, ANewcomersFirstHouseIsPointedToItsSpotWhileTheyPlaceIt) {
  MapCamera camera(Game);
  auto clicked = New<Command<std::string>>();
  auto purchased = New<Command<>>();
  auto isPlacing = New<Property<bool>>(false), isIdle = New<Property<bool>>(false);
  // Captured by reference, so the event sees the change to true at the next click.
  bool isTaught = false;
  // Collects the calls for the arrow in order, which also reveals one too many.
  std::string told;
  auto event = AddTo(Game, New<TovnikBuildingPlacementEvent>({.BuildingBusinessId = "house",
                                                              .SpotId = "A",
                                                              .OnBuildingPlaceClick = clicked,
                                                              .BuildingPurchased = purchased,
                                                              .IsPlaceBuildingScreenActive = isPlacing,
                                                              .IsMainScreenIdle = isIdle,
                                                              .IsHardOnboardingComplete = [&] { return isTaught; },
                                                              .ShowSpotArrow = [&](Vec3) { told += "points "; },
                                                              .HideSpotArrow = [&] { told += "rests "; },
                                                              .CameraControl = camera.Control}));
  auto track = AddTo(Game, New<GameEventsTrack>());
  track->AddEvent(event, 1);
  track->Run();
  // Clicks a building and gives the track time for a pass, so `Running` means that the event was
  // ready and got its turn.
  auto choose = [&](const char* id) {
    clicked->Execute(id);
    Game.Run(0.1f);
    return event->State()->Value();
  };
  // The right building, but the onboarding isn't complete; the shop after it fails for the
  // opposite reason.
  EXPECT_EQ(choose("house"), EventState::Idle);
  isTaught = true;
  EXPECT_EQ(choose("shop"), EventState::Idle);
  EXPECT_EQ(choose("house"), EventState::Running);
  // Having the turn isn't enough: the arrow waits until the placing screen is active.
  EXPECT_EQ(told, "");
  isPlacing->Set(true);
  // Time for the camera to travel; it must end within 0.1 of the point below.
  Game.Run(3.2f);
  EXPECT_EQ(told, "points ");
  EXPECT_LT(glm::distance(camera.Focus(), Vec3(9, 0, -6)), 0.1f);
  // Leaving the screen without a purchase gives up but doesn't complete, so the same house can be
  // chosen again.
  isPlacing->Set(false);
  EXPECT_EQ(event->State()->Value(), EventState::Idle) << "They have thought better of it";

  EXPECT_EQ(choose("house"), EventState::Running);
  // The main screen is idle while the event runs and no placing has begun, so it gives up its
  // turn.
  isIdle->Set(true);
  EXPECT_EQ(event->State()->Value(), EventState::Idle) << "There is nothing to place";
  isIdle->Set(false);
  EXPECT_EQ(choose("house"), EventState::Running);
  isPlacing->Set(true);
  // The purchase completes the event while the placing screen is still active.
  purchased->Execute();
  EXPECT_EQ(event->State()->Value(), EventState::Completed);
  // Two rounds, one for each time that the placing screen was active. The choice that ended on the
  // main screen adds nothing, and in the last round no frame passes before the purchase, so the
  // arrow is shown at the very change and not after the camera's move.
  EXPECT_EQ(told, "points rests points rests ");
}

}  // namespace legacy
