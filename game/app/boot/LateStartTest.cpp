#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/files/Preferences.h"
#include "engine/host/Application.h"
#include "engine/net/Network.h"
#include "game/app/test/TestApp.h"
#include "game/network/endpoints/StartupRequests.h"

// Hosts and backends that answer late, never, or always with a refusal.
namespace app {

namespace {

struct LateStart : testing::Test, TestApp {
  ~LateStart() override { Game.TakeErrors(); }

  void FailACall(int status) {
    Servers->Answer("v1/timestamp", R"({"code": "oops"})", status);
    network::TimeStampRequest(Services().NetworkClient).GetAsync();
    Game.Run(0.3f);
  }
};

}  // namespace

// A host that needs eleven seconds for its own start.
TEST_F(LateStart, ASlowHostStillGetsItsGame) {
  Host.Hold("READY_FOR_MESSAGING");
  Start();
  Game.Run(10);
  auto asked = Host.Requests("READY_FOR_MESSAGING");
  Host.AnswerWith("READY_FOR_MESSAGING");
  for (auto& request : asked) Host.Answer(request);
  Game.Run(30);
  EXPECT_TRUE(IsInTown()) << "the game never asks again, and stays as it is for good";
}

// A failure between READY_FOR_SHOW and its answer.
TEST_F(LateStart, AFailureAsTheGameIsShownIsMendedBehindTheLoader) {
  Host.Hold("READY_FOR_SHOW");
  Start();
  ASSERT_EQ(Host.Count("READY_FOR_SHOW"), 1);
  FailACall(500);
  Host.Answer(Host.Requests("READY_FOR_SHOW").at(0));
  Game.Run(0.2f);
  TakeStory();
  PressErrorButton();
  EXPECT_TRUE(IsInTown());
  EXPECT_EQ(TakeStory(), "SHOW_LOADER HIDE_LOADER") << "the player watches the town being loaded";
}

// By a link that has led on as soon as the town was there.
TEST_F(LateStart, WhoHasLeftTheTownBeforeItWasShownSeesTheLoaderUntilTheyAreThere) {
  Host.Hold("READY_FOR_SHOW");
  Start();
  CompletionSource<OperationResult> loading;
  LoadTown = [&] { return loading.GetTask(); };
  Services().ReloadScene(New<TovnikSceneContext>());
  Game.Run(1);
  TakeStory();
  Host.Answer(Host.Requests("READY_FOR_SHOW").at(0));
  Game.Run(1);
  EXPECT_EQ(TakeStory(), "SHOW_LOADER");
  EXPECT_TRUE(IsInputBlocked());
  loading.Complete(OperationResult::Success());
  Game.Run(1);
  EXPECT_EQ(TakeStory(), "HIDE_LOADER");
  EXPECT_FALSE(IsInputBlocked());
}

// Back after an hour, with a token that has expired and a host whose older tokens end with each new one.
TEST_F(LateStart, AnExpiredTokenIsRenewedOnce) {
  std::string valid = "first";
  Servers->On("api.test", [&](HttpLine& line) {
    bool isValid = line.Request().Headers.Find("Authorization") == "OAuth " + valid;
    bool isList = line.Request().Url.find("content-catalogs") != std::string::npos;
    line.Answer({.Status = isValid ? 200 : 401, .Body = isList ? "[]" : R"({"featureToggles": {}})"});
  });
  Host.Hold("USER_UPDATE");
  Start();
  ASSERT_TRUE(IsInTown());

  valid = "none";
  Factory->ReloadTovnikScene();
  for (size_t frame = 0, answered = 0; frame < 300; ++frame) {
    Game.Frame();
    for (auto asked = Host.Requests("USER_UPDATE"); answered < asked.size(); ++answered) {
      valid = fmt::format("renewed{}", answered);
      Host.Answer(asked[answered], {{"result", "Success"}, {"user", ProfileWith(valid)["user"]}});
    }
  }
  EXPECT_EQ(Host.Count("USER_UPDATE"), 1);
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 0);
}

// One call that the backend never allows.
TEST_F(LateStart, ACallThatIsAlwaysRefusedIsTold) {
  Servers->Answer("content-catalogs", "", 401);
  Start();
  Game.Run(20);
  EXPECT_LE(Host.Count("USER_UPDATE"), 5);
  EXPECT_GE(Host.Count("SHOW_ERROR"), 1);
}

// The same for a call of the town itself, which would be loaded again and again.
TEST_F(LateStart, ACallOfTheTownThatIsAlwaysRefusedIsTold) {
  Servers->Answer("v1/timestamp", "", 401);
  LoadTown = [this] {
    network::TimeStampRequest(Services().NetworkClient).GetAsync();
    return Task<OperationResult>::Done(OperationResult::Success());
  };
  Start();
  Game.Run(20);
  EXPECT_LE(Towns.size(), 5u);
  EXPECT_GE(Host.Count("SHOW_ERROR"), 1);
}

// A slow backend on the way back to the town.
TEST_F(LateStart, WhoLeavesASceneSeesTheLoaderAtOnce) {
  Start();
  TakeStory();
  Servers->Stall("tovnik/refresh");
  Factory->ReloadTovnikScene();
  Game.Run(5);
  EXPECT_TRUE(IsInputBlocked());
  EXPECT_EQ(TakeStory(), "SHOW_LOADER") << "for five seconds nothing answers a tap, and nothing tells why";
}

// The network has been gone for two seconds when the player puts the phone away, and is back half a second
// after they have taken it out again.
TEST_F(LateStart, AnAbsenceIsNoLossOfTheNetwork) {
  Start();
  The<Network>().SetOffline(true);
  Game.Run(2);
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  Game.Frame(300);
  Game.Run(0.5f);
  The<Network>().SetOffline(false);
  Game.Run(5);
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 0);
}

// The system may end a game that has been put away.
TEST_F(LateStart, ASettingOutlivesTheAbsence) {
  Start();
  Game.Run(2);
  The<Preferences>().Set("SETTINGS_VIBRO_ENABLED", 0);
  Game.Frame();
  The<Application>().SetPaused(true);
  auto file = The<PersistentData>().PathOf("preferences.json");
  std::string stored = std::filesystem::exists(file) ? ReadFile(file) : "";
  EXPECT_THAT(stored, testing::HasSubstr(R"("SETTINGS_VIBRO_ENABLED": 0)"));
}

// The host signs the player out, and tells so after eleven seconds.
TEST_F(LateStart, ALateAgreementToLogOutCounts) {
  Start();
  Host.Hold("USER_LOGOUT");
  Host.Hold("CONFIGURATION");
  Services().UserLogout->Execute();
  Game.Run(11);
  Host.Answer(Host.Requests("USER_LOGOUT").at(0));
  Game.Run(1);
  EXPECT_FALSE(IsInTown()) << "the game goes on with a session that is over";
}

// The host shows the game, but its answer to READY_FOR_SHOW is lost.
TEST_F(LateStart, AHostThatDoesNotTellThatItShowsTheGameCausesNoError) {
  Host.Hold("READY_FOR_SHOW");
  Start();
  Game.Run(15);
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 0);
  EXPECT_FALSE(IsInputBlocked());
}

}  // namespace app
