/*
 * Runs the application against a simulated host and backend, makes a part of it fail and checks
 * how the player gets back to the game. A test first reaches the town or spoils the start, then
 * compares the messages sent to the host, the error that was reported and the number of towns
 * loaded. TakeStory empties what it returns, so each comparison covers what has happened since the
 * last one. The seconds given to Game.Run are part of what a test claims.
 */
#include "engine/assets/Assets.h"
#include "engine/net/Network.h"
#include "engine/scene/World.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/LoaderScreenEntity.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/app/test/TestApp.h"
#include "game/app/ui/AppUiView.h"
#include "game/network/endpoints/StartupRequests.h"

namespace app {

namespace {

// What fails here fills the log; it is the player's way out that counts.
struct AppFailureTest : testing::Test, TestApp {
  // Failures may be logged here, but a null reference among them fails the test even if the player
  // has found a way out.
  ~AppFailureTest() override {
    EXPECT_THAT(Game.TakeErrors(), testing::Each(testing::Not(testing::HasSubstr("NullReference"))));
  }

  void ReachTown() {
    Start();
    TakeStory();
  }

  // The answer stays set for later calls of this endpoint. Nobody awaits the request, so its
  // failure reaches the game through the network client alone.
  void FailACall(int status) {
    Servers->Answer("v1/timestamp", R"({"code": "oops"})", status);
    network::TimeStampRequest(Services().NetworkClient).GetAsync();
    Game.Run(0.5f);
  }

  // Counts on one analytics event for each SHOW_ERROR: after three screens it reads the event at
  // index 2. At least one screen must have been shown.
  std::string LastError() const {
    Json event = Events("native_error_screen_event").at(Host.Count("SHOW_ERROR") - 1);
    return host::TextOf(event["code"]) + " " + host::TextOf(event["name"]);
  }

  static bool IsWaitSignShown() {
    auto blocker = The<World>().Find<UiRaycastBlockerView>();
    return blocker && blocker->WaitSign->IsActiveInScene();
  }

  // Has ended already and fails by its result, not by an exception, so it can replace LoadTown.
  static Task<OperationResult> Failed() {
    return Task<OperationResult>::Done(OperationResult::Fail(ErrorNames::ContentWasNotLoaded));
  }
};

}  // namespace

// The 404 comes while HandleError is still busy with the 500 and returns at once. So the reported
// error is that of the first failure, and one button leads to one restart.
TEST_F(AppFailureTest, SeveralFailuresShowOneScreenAndRestartOnceAfterItsButton) {
  ReachTown();
  FailACall(500);
  FailACall(404);
  EXPECT_EQ(TakeStory(), "SHOW_ERROR");
  EXPECT_EQ(LastError(), "NETWORK_ERROR InternalServerError");
  EXPECT_EQ(Towns.size(), 1u);

  PressErrorButton();
  EXPECT_EQ(TakeStory(), "SHOW_LOADER HIDE_LOADER");
  EXPECT_EQ(Towns.size(), 2u);
  EXPECT_FALSE(IsInputBlocked());
}

// The reload leaves a HIDE_LOADER open, and its answer comes while the error screen is still
// pending. That answer must not release the input that HandleError has blocked.
TEST_F(AppFailureTest, NothingCanBeTouchedUntilASlowHostHasToldOfAFailure) {
  ReachTown();
  Host.Hold("SHOW_ERROR");
  Host.Hold("HIDE_LOADER");
  Factory->ReloadTovnikScene();
  Game.Run(0.5f);
  FailACall(500);
  EXPECT_TRUE(IsInputBlocked());
  Host.Answer(Host.Requests("HIDE_LOADER").back());
  Game.Run(0.1f);
  EXPECT_TRUE(IsInputBlocked()) << "the last loader was slow to go";
  Game.Run(0.3f);
  EXPECT_TRUE(IsWaitSignShown());
}

// HandleError awaits ShowLoader before it runs its action, so the wait for a silent host has to
// end by itself within these ten seconds.
TEST_F(AppFailureTest, AHostWhoseLoaderHangsDoesNotPreventTheRestart) {
  ReachTown();
  Host.Hold("SHOW_LOADER");
  FailACall(500);
  PressErrorButton();
  Game.Run(10);
  EXPECT_EQ(Towns.size(), 2u);
}

// The sign is due between 0.3 and 0.7 seconds of waiting, so a host that answers quickly never
// makes it flash up.
TEST_F(AppFailureTest, WhoeverWaitsForTheHostsLoaderSeesWhyNoTouchIsAnswered) {
  ReachTown();
  Host.Hold("SHOW_LOADER");
  Services().ReloadScene(New<TovnikSceneContext>());
  Game.Run(0.3f);
  EXPECT_FALSE(IsWaitSignShown());
  Game.Run(0.4f);
  EXPECT_TRUE(IsWaitSignShown());
  Host.Answer(Host.Requests("SHOW_LOADER").back());
  Game.Run(0.1f);
  EXPECT_FALSE(IsWaitSignShown());
}

// As by a game that has loaded sooner than the host has covered it.
TEST_F(AppFailureTest, TheSignOfAWaitEndsWithTheLoaderAlsoWhenTheHostHasNotAnswered) {
  ReachTown();
  Host.Hold("SHOW_LOADER");
  Services().Loader->ShowLoader();
  Game.Run(0.6f);
  EXPECT_TRUE(IsWaitSignShown());
  // SHOW_LOADER is still unanswered here, so it is the call to HideLoader that must end the wait.
  Services().Loader->HideLoader();
  Game.Run(0.1f);
  EXPECT_FALSE(IsWaitSignShown());
}

// The game may begin anew before the host has covered it.
TEST_F(AppFailureTest, TheNextLoaderTellsWhatTheLastOneStillWaitsFor) {
  ReachTown();
  std::function<bool()> isOver;
  // Catches the condition that a loader passes to TellOfWait, so the test can ask it directly
  // whether the wait is over.
  auto make = [&] {
    return AddTo(Game, New<LoaderScreenEntity>({.NativeClient = Services().NativeClient,
                                                .TellOfWait = [&](double, auto wait) { isOver = wait; }}));
  };
  auto last = make();
  last->Activate();
  Host.Hold("SHOW_LOADER");
  last->ShowLoader();
  Game.Run(0.3f);
  last->Dispose();
  // Cleared so that the assertion below proves that the second loader has announced the wait
  // itself.
  isOver = {};
  make();
  ASSERT_TRUE(isOver);
  EXPECT_FALSE(isOver());
  Host.Answer(Host.Requests("SHOW_LOADER").back());
  Game.Run(0.1f);
  EXPECT_TRUE(isOver());
}

// Input is still blocked after 5 seconds and free after 11, so the wait for HIDE_LOADER must run
// out in between.
TEST_F(AppFailureTest, AHostThatDoesNotTellThatItsLoaderIsGoneLeavesNoInputBlocked) {
  ReachTown();
  Host.Hold("HIDE_LOADER");
  Services().ReloadScene(New<TovnikSceneContext>());
  Game.Run(5);
  EXPECT_TRUE(IsInputBlocked());
  Game.Run(6);
  EXPECT_FALSE(IsInputBlocked());
}

// The 401 starts a renewal while the screen of the 500 is open. HandleRenewedUser only keeps the
// user then, and HandleError takes them after the button, which loads the second town.
TEST_F(AppFailureTest, AUserRenewedBehindAnErrorScreenWaitsForItsButton) {
  ReachTown();
  FailACall(500);
  FailACall(401);
  EXPECT_EQ(Towns.size(), 1u);

  PressErrorButton();
  EXPECT_EQ(Services().Profile.User.Token, "renewed");
  EXPECT_EQ(Services().Profile.Version, "1.2");

  // An ordinary failure later on must restart with the renewed user, not with the one from the
  // first start.
  FailACall(500);
  PressErrorButton();
  EXPECT_EQ(Towns.size(), 3u);
  EXPECT_EQ(Services().Profile.User.Token, "renewed");
}

// While the renewal is pending, the loading errors of the first start are dropped. The backend is
// mended before the host answers, so the restart with the new token succeeds.
TEST_F(AppFailureTest, AnExpiredTokenAtTheStartShowsNoErrorHoweverSlowTheHost) {
  Servers->Answer("api.test", "", 401);
  Host.Hold("USER_UPDATE");
  Start();
  Servers->Answer("api.test", "[]");
  Host.Answer(Host.Requests("USER_UPDATE").at(0), {{"result", "Success"}, {"user", ProfileWith("renewed")["user"]}});
  Game.Run(11);

  EXPECT_EQ(Host.Count("SHOW_ERROR"), 0);
  EXPECT_EQ(Host.Count("READY_FOR_SHOW"), 1);
  EXPECT_EQ(Towns.size(), 1u);
}

// Each round renews the token once, is refused again within FreshTokenTime and only then shows a
// screen. That makes one USER_UPDATE and one SHOW_ERROR a round.
TEST_F(AppFailureTest, ABackendThatRefusesFreshTokensShowsTheErrorScreen) {
  Servers->Answer("api.test", "", 401);
  Start();
  for (int screens = 1; screens <= 2; ++screens) {
    Game.Run(5);
    EXPECT_EQ(Host.Count("USER_UPDATE"), screens);
    EXPECT_EQ(Host.Count("SHOW_ERROR"), screens);
    EXPECT_EQ(LastError(), "NETWORK_ERROR Unauthorized");
    if (screens == 2) Servers->Answer("api.test", "[]");
    PressErrorButton();
  }
  EXPECT_TRUE(IsInTown());

  // The first 401 brings the third renewal. Sixty seconds later the token no longer counts as
  // fresh, so the next 401 asks for a fourth one instead of a third screen.
  FailACall(401);
  Game.Run(60);
  FailACall(401);
  EXPECT_EQ(Host.Count("USER_UPDATE"), 4) << "once the backend has taken a token, it may expire like any other";
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 2);
}

// A refused SHOW_ERROR has no button to wait for, so the game goes on by itself. At most four more
// screens in 20 seconds mean that it pauses between its attempts.
TEST_F(AppFailureTest, AHostThatShowsNoErrorsSeesTheGameTryAgainAtLeisure) {
  Servers->Answer("api.test", "", 500);
  Host.AnswerWith("SHOW_ERROR", {}, host::NativeMessageError{"Busy"});
  Start();
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 2) << "The first time it tries again at once";
  Game.Run(20);
  EXPECT_LE(Host.Count("SHOW_ERROR"), 6);

  Servers->Answer("api.test", "[]");
  Game.Run(6);
  EXPECT_TRUE(IsInTown());
}

// A refusal and ten seconds of silence must end in the same error. After the refusal the game
// restarts with the old token.
TEST_F(AppFailureTest, ARenewalThatFailsOrHangsShowsTheErrorScreen) {
  ReachTown();
  Host.AnswerWith("USER_UPDATE", {}, host::NativeMessageError{""});
  FailACall(401);
  EXPECT_EQ(LastError(), "USER_UPDATE_ERROR UserUpdateRequest");
  PressErrorButton();
  EXPECT_EQ(Services().Profile.User.Token, "first");

  Host.Hold("USER_UPDATE");
  FailACall(401);
  Game.Run(10);
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 2);
  EXPECT_EQ(LastError(), "USER_UPDATE_ERROR UserUpdateRequest");
}

TEST_F(AppFailureTest, ARenewalThatComesAfterALogoutSignsNobodyIn) {
  ReachTown();
  Host.Hold("USER_UPDATE");
  // Without a new profile from the host, only the late renewal could bring the player back to the
  // town.
  Host.Hold("CONFIGURATION");
  FailACall(401);
  Host.Send("FORCE_LOGOUT");
  Host.Answer(Host.Requests("USER_UPDATE").at(0), {{"result", "Success"}, {"user", ProfileWith("renewed")["user"]}});
  Game.Run(1);
  EXPECT_FALSE(IsInTown());
}

TEST_F(AppFailureTest, AFailedStartNamesItsStageAndIsTriedAgain) {
  // The game reads this same config object, so the template taken out here is missing at the start
  // and has to be put back below.
  auto uiConfig = The<Assets>().Load<AppConfig>("config/AppConfig")->AppUiConfig;
  auto view = std::exchange(uiConfig->AppUiViewTemplate, nullptr);
  Start();
  EXPECT_EQ(LastError(), "TOVNIK_INIT_ERROR InitAppUI");

  uiConfig->AppUiViewTemplate = view;
  auto loadWell = std::exchange(LoadTown, Failed);
  PressErrorButton();
  EXPECT_EQ(LastError(), "TOVNIK_INIT_ERROR LoadTovnikScene.ContentWasNotLoaded");
  EXPECT_EQ(Host.Count("READY_FOR_SHOW"), 0);

  LoadTown = loadWell;
  PressErrorButton();
  EXPECT_TRUE(IsInTown());
  EXPECT_EQ(Host.Count("READY_FOR_SHOW"), 1);
}

// The toggles are text that isn't JSON. The start has to stop at that stage and not go on without
// them.
TEST_F(AppFailureTest, TogglesThatCannotBeReadFailTheStart) {
  Json profile = ProfileWith("first");
  profile["versionInfo"] = "<html>";
  Host.AnswerWith("CONFIGURATION", profile);
  Start();
  EXPECT_EQ(LastError(), "TOVNIK_INIT_ERROR RefreshRequestPost");
}

// No logic is registered for the scene at first. After the button only the scene is repeated, so
// there is still one town, and the loader of the failed attempt serves the second one too.
TEST_F(AppFailureTest, ASceneThatFailsIsLoadedAgainAfterARefresh) {
  ReachTown();
  Services().LoadScene(New<SceneContext>("Arcade"));
  Game.Run(0.5f);
  EXPECT_EQ(LastError(), "LOAD_SCENE_ERROR LoadScene");

  auto arcade = New<TestScene>(LoadTown());
  The<SceneLogics>().Replace("Arcade", [=](auto&, auto&) { return arcade; });
  PressErrorButton();
  EXPECT_EQ(TakeStory(), "SHOW_LOADER SHOW_ERROR HIDE_LOADER");
  EXPECT_EQ(Servers->Count("tovnik/refresh"), 2);
  EXPECT_EQ(Towns.size(), 1u);
}

// A game that goes on in a tunnel keeps the loss to itself, and the player has just left it for a finished mission.
TEST_F(AppFailureTest, WhoLosesTheNetworkOnTheWayIsToldAndGetsThereAllTheSame) {
  The<SceneLogics>().Replace("Arcade", [](auto&, auto&) {
    auto game = New<TestScene>(Task<OperationResult>::Done(OperationResult::Success()));
    game->CanBePlayedOffline = true;
    return game;
  });
  ReachTown();
  // The way back waits for these two requests, and the network may be lost during either.
  for (auto* late : {"tovnik/refresh", "app/version-info"}) {
    Services().LoadScene(New<SceneContext>("Arcade"));
    Game.Run(1);
    Servers->Stall(late);
    // The mission belongs to the destination, which has to survive the error screen and the
    // restart.
    Factory->ShowMissionDetails(7);
    Factory->ReloadTovnikScene();
    Game.Run(1);
    The<Network>().SetOffline(true);
    Game.Run(12);
    EXPECT_EQ(TakeStory(), "SHOW_LOADER HIDE_LOADER SHOW_LOADER SHOW_ERROR") << late;

    The<Network>().SetOffline(false);
    Servers->Answer(late, "{}");
    PressErrorButton();
    EXPECT_TRUE(IsInTown());
    EXPECT_THAT(MissionsToShow, testing::ElementsAre(7));
    TakeStory();
  }
  // The mission was shown once, so a later reload must not bring it up again.
  Factory->ReloadTovnikScene();
  Game.Run(1);
  EXPECT_THAT(MissionsToShow, testing::ElementsAre());
}

// One repeated request within 20 seconds shows that success ends the attempts. The empty story
// shows that neither loader nor screen appeared.
TEST_F(AppFailureTest, ASubscriptionThatTheBackendCannotTakeYetIsToldAgainAndNobodySeesThat) {
  ReachTown();
  Servers->Answer("tovnik/refresh", "", 503);
  Host.Send("SUBSCRIPTION_STATUS", {{"status", "SUBSCRIPTION_GLINTRA"}});
  Game.Run(0.5f);
  Servers->Answer("tovnik/refresh", "{}");
  int before = Servers->Count("tovnik/refresh");
  Game.Run(20);
  EXPECT_EQ(Servers->Count("tovnik/refresh"), before + 1);
  EXPECT_EQ(TakeStory(), "");
}

// ShowErrorScreen gives the later failure the task of the screen that is already open, so one
// button ends both waits.
TEST_F(AppFailureTest, ABackendFailureBehindAnotherScreenRestartsEverythingAfterThatOne) {
  ReachTown();
  auto dismissed = Services().ShowErrorScreen({AnalyticsCode::MERGE2_ERROR});
  FailACall(500);
  EXPECT_EQ(TakeStory(), "SHOW_ERROR");
  PressErrorButton();
  EXPECT_TRUE(dismissed.IsDone());
  EXPECT_EQ(Towns.size(), 2u);

  // Repeating the unknown scene would fail again. The 500 behind its screen turns the retry into a
  // fresh start, which leads to the town.
  Services().LoadScene(New<SceneContext>("Arcade"));
  Game.Run(0.5f);
  FailACall(500);
  PressErrorButton();
  EXPECT_TRUE(IsInTown());
}

}  // namespace app
