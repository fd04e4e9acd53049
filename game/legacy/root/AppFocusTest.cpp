/*
 * Plays absences of different lengths against prepared server answers and checks what the return
 * sets off: requests, stale data, messages to the host and reloads. The limits are 15 and 300
 * seconds, and the tests pick times just beside them.
 */
#include "engine/host/Application.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/minigames/MiniGamesDataParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/root/AppFocusEntity.h"

namespace legacy {

namespace {

struct AppFocusTest : api::ApiFixture {
  AppFocusTest() {
    Servers->Answer("v1/main-screen", "{}");
    Servers->Answer("glintra-info", R"({"hasGlintra": true})");
    // Both parsers begin with data, so that IsRequestNeed turns true through an absence and not
    // because nothing was loaded.
    The<api::ApiData>().Get<api::MainScreenParser>()->SetData({}, true);
    The<api::ApiData>().Get<api::MiniGamesDataParser>()->SetData({}, true);
    AddTo(Game, Reload->Subscribe([this] { ++Reloads; }));
    AddTo(
        Game,
        New<AppFocusEntity>(
            {.Reload = Reload, .GetGameLoopState = [this] { return State; }, .FullUpdateTime = 15, .SleepTime = 300}));
  }

  // The absence passes as one long frame, and the short run after it gives the requests time to go
  // out.
  void LeaveFor(float seconds) {
    The<Application>().SetPaused(true);
    The<Application>().SetPaused(false);
    Game.Frame(seconds);
    Game.Run(0.1f);
  }

  bool IsMiniGamesDataFresh() { return !The<api::ApiData>().Get<api::MiniGamesDataParser>()->IsRequestNeed(); }

  host::TestBridge Host;
  Ref<Command<>> Reload = New<Command<>>();
  GameLoopState State = GameLoopState::TovnikLoop;
  int Reloads = 0;
};

}  // namespace

// Counts add up over the test: the second absence brings the main screen's requests to 2. The
// third is past the sleep time and must reload.
TEST_F(AppFocusTest, TheLongerThePlayerWasAwayTheMoreIsRenewed) {
  LeaveFor(14);
  EXPECT_EQ(Servers->Count("v1/main-screen"), 1);
  EXPECT_TRUE(IsMiniGamesDataFresh());
  EXPECT_THAT(Host.Sent(host::GameTypes::REFRESH_PLAQUE), testing::IsEmpty());

  LeaveFor(16);
  EXPECT_EQ(Servers->Count("v1/main-screen"), 2);
  EXPECT_FALSE(IsMiniGamesDataFresh());
  EXPECT_EQ(Host.Sent(host::GameTypes::REFRESH_PLAQUE).size(), 1);
  EXPECT_EQ(Reloads, 0);

  LeaveFor(301);
  EXPECT_EQ(Reloads, 1);
}

TEST_F(AppFocusTest, NobodyIsToldWhenThePointsDoNotCome) {
  int errors = 0;
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&] { ++errors; }));
  Servers->Answer("glintra-info", "", 500);
  LeaveFor(16);
  Game.Run(2);
  // The number of attempts is left open; what matters is that a request was made and its failure
  // stayed silent.
  EXPECT_GT(Servers->Count("glintra-info"), 0);
  EXPECT_EQ(errors, 0);
}

// In the town 400 seconds would reload it, so a zero here shows that the state is checked before
// the time.
TEST_F(AppFocusTest, NothingIsRenewedOutsideTheTown) {
  for (auto state : {GameLoopState::Loading, GameLoopState::MiniGameLoop}) {
    State = state;
    LeaveFor(400);
  }
  EXPECT_EQ(Reloads, 0);
  EXPECT_EQ(Servers->Count("v1/main-screen"), 0);
}

}  // namespace legacy
