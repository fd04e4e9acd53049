/*
 * Runs the whole application against an emulated host and backend, from the first request to the
 * town and through logouts, reloads and pauses. A test sets the host's answers, calls `Start`,
 * lets time pass with `Game.Run`, and then counts requests or looks at services. `Host.Hold` keeps
 * a request open, so that a test can look at the state in between and answer later.
 */
#include "engine/host/Application.h"
#include "game/app/test/TestApp.h"
#include "game/config/features/IFeatures.h"
#include "game/config/game/GameConfig.h"

namespace app {

namespace {

struct AppEntityTest : testing::Test, TestApp {
  bool IsOn(std::string_view toggle) const { return Services().Features->GetFeature(toggle)->CurrentValue(); }
};

}  // namespace

TEST_F(AppEntityTest, GoesThroughItsStepsToTheTown) {
  Start();

  EXPECT_TRUE(IsInTown());
  EXPECT_FALSE(IsInputBlocked());
  EXPECT_TRUE(IsOn("toggle-mining"));
  // The first comes from `TellReady`, the second from the login, and the last two from `ShowGame`,
  // in that order.
  EXPECT_EQ(TakeStory(), "READY_FOR_MESSAGING CONFIGURATION APP_LOADING_PROGRESS READY_FOR_SHOW");
  std::vector<std::string> steps;
  for (auto& event : Events("LoadingDone")) steps.push_back(event["loadingStepName"]);
  EXPECT_THAT(steps, testing::IsSupersetOf({"init_localization", "try_log_in", "init_app_ui", "send_tovnik_refresh",
                                            "init_content_catalogs", "send_ready_for_show"}));
}

TEST_F(AppEntityTest, AsksAgainUntilSomebodyIsSignedIn) {
  Host.AnswerWith("CONFIGURATION", ProfileWith(""));
  Start();
  Game.Run(1.5f);
  EXPECT_EQ(Host.Count("CONFIGURATION"), 3);
  // Three questions were answered with an unusable profile, yet a single error is logged.
  EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("Invalid profile config")));
  EXPECT_EQ(Servers->Count(), 0);

  Host.AnswerWith("CONFIGURATION", ProfileWith("first"));
  Game.Run(3);
  EXPECT_EQ(Host.Count("CONFIGURATION"), 4);
  EXPECT_TRUE(IsInTown());
}

TEST_F(AppEntityTest, ALateProfileForAnEarlierLoginSignsNobodyIn) {
  Host.Hold("CONFIGURATION");
  Start();
  Host.Send("FORCE_LOGOUT");
  Game.Run(0.2f);
  auto asked = Host.Requests("CONFIGURATION");
  // The forced logout replaces the anonymous state, so the second question comes from a new one
  // and the first belongs to a state that is gone.
  ASSERT_EQ(asked.size(), 2u);

  Host.Answer(asked[0], ProfileWith("old"));
  Game.Run(1);
  EXPECT_EQ(Servers->Count(), 0);
  Host.Answer(asked[1], ProfileWith("new"));
  Game.Run(1);
  EXPECT_EQ(Services().Profile.User.Token, "new");
}

TEST_F(AppEntityTest, ThePlayerIsLoggedOutOnlyWhenTheHostHasAgreed) {
  Start();
  Host.Hold("USER_LOGOUT");
  Host.Hold("CONFIGURATION");
  Services().UserLogout->Execute();
  // Longer than the request timeout of 10 in `AppEntity`, so the held request is given up and the
  // player stays. The event is sent all the same, as it doesn't wait for the host.
  Game.Run(11);
  EXPECT_EQ(Events("log_out").size(), 1u);
  EXPECT_TRUE(IsInTown());

  Host.AnswerWith("USER_LOGOUT");
  Services().UserLogout->Execute();
  Game.Run(0.2f);
  EXPECT_FALSE(IsInTown());
  EXPECT_EQ(Host.Count("CONFIGURATION"), 2);
  EXPECT_TRUE(Servers->Sockets.back()->IsOver());
}

TEST_F(AppEntityTest, TheFirstGenerationsApiSpeaksForWhoeverIsSignedIn) {
  auto token = [] { return config::GameConfig::Instance() ? config::GameConfig::Instance()->UserConfig.Token : ""; };
  Start();
  EXPECT_EQ(token(), "first");

  // Held so that the token can be seen to vanish between the two users.
  Host.Hold("CONFIGURATION");
  Host.Send("FORCE_LOGOUT");
  Game.Run(0.2f);
  EXPECT_EQ(token(), "");
  Host.Answer(Host.Requests("CONFIGURATION").back(), ProfileWith("second"));
  Game.Run(1);
  EXPECT_EQ(token(), "second");
}

TEST_F(AppEntityTest, AReloadRefreshesThePlayerAndTheTogglesBehindTheLoader) {
  Start();
  TakeStory();
  Factory->ReloadTovnikScene();
  EXPECT_TRUE(IsInputBlocked());
  Game.Run(1);

  EXPECT_EQ(TakeStory(), "SHOW_LOADER HIDE_LOADER");
  // One refresh from loading, one from `ReloadScene`.
  EXPECT_EQ(Servers->Count("tovnik/refresh"), 2);
  EXPECT_TRUE(IsOn("toggle-snail"));
  EXPECT_EQ(Towns.size(), 2u);
  EXPECT_TRUE(Towns.at(0)->IsDisposed());
  EXPECT_FALSE(IsInputBlocked());
}

TEST_F(AppEntityTest, WhatTheHostTellsReachesTheTown) {
  Host.Hold("CONFIGURATION");
  Start();
  Host.Send("GAME_DEEPLINK", {{"deeplink", "solvarn://game/userScreen"}});
  Host.Send("STEPS_STATUS", {{"Enabled", true}});
  Host.Answer(Host.Requests("CONFIGURATION").at(0), ProfileWith("first"));
  Game.Run(1);
  EXPECT_EQ(Services().DeepLinks->At(0)->Path(), "userScreen");
  EXPECT_TRUE(Services().IsStepsEnabled->Value());

  Host.Send("SUBSCRIPTION_STATUS", {{"status", "SUBSCRIPTION_GLINTRA"}});
  Game.Run(0.2f);
  // The first refresh belongs to the loading, the second to the status.
  EXPECT_EQ(Servers->Count("tovnik/refresh"), 2);
}

TEST_F(AppEntityTest, TheSocketRestsWhileThePlayerIsAway) {
  Start();
  std::vector<float> absences;
  AddTo(Game, Services().ApplicationFocused.Subscribe([&](auto focus) { absences.push_back(focus.TimeDelta); }));
  The<Application>().SetPaused(true);
  EXPECT_TRUE(Servers->Sockets.at(0)->IsOver());

  The<Application>().SetPaused(false);
  Game.Frame(90);
  EXPECT_EQ(Servers->Sockets.size(), 2u);
  // Leaving is told with 0, the return with about the 90 that the long frame took.
  EXPECT_THAT(absences, testing::ElementsAre(0, testing::FloatNear(90, 0.1f)));
}

}  // namespace app
