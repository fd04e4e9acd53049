#include "game/api/minigames/WinReports.h"

#include "engine/net/Network.h"
#include "game/api/responses/ApiResponse.h"
#include "game/api/test/ApiFixture.h"

namespace api {

namespace {

constexpr auto Success = "mini-game/success?miniGameBusinessId=stack&level=7";

struct WinReportsTest : ApiFixture {
  WinReportsTest() { SignIn("ann"); }

  void SignIn(std::string player, std::string token = "T") {
    Session->Dispose();
    Session = AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = token},
                                          std::move(player)));
  }

  // Answers like that until the test says otherwise.
  void Spoil(const FakeTransport::Rule& trouble) { Servers->On(Success, trouble); }
  void Repair() { Servers->Answer(Success, R"({"reward": null})"); }
};

}  // namespace

TEST_F(WinReportsTest, AWinIsToldUntilItHasArrived) {
  struct {
    const char* What;
    FakeTransport::Rule Trouble;
  } cases[] = {
      {"cut off", [](HttpLine& line) { line.Fail("cut"); }},
      {"not reached", [](HttpLine& line) { line.Refuse("down"); }},
      {"never answered", [](HttpLine&) {}},
      {"a fault of the backend", [](HttpLine& line) { line.Answer({.Status = 500}); }},
      {"a hotel's page", [](HttpLine& line) { line.Answer({.Body = "<html>"}); }},
  };
  for (auto& [what, trouble] : cases) {
    SCOPED_TRACE(what);
    int arrived = 0;
    auto listening = The<WinReports>().Arrived().Subscribe([&] { ++arrived; });
    Spoil(trouble);
    auto report = The<WinReports>().Report({"stack", 7});
    Game.Run(40);
    EXPECT_FALSE(report.IsDone());
    Repair();
    EXPECT_TRUE(Await(Game, report, 60)->Success);
    EXPECT_EQ(arrived, 1);
    EXPECT_TRUE(The<WinReports>().AreAllTold());
    listening->Dispose();
  }
  Game.TakeErrors();
}

TEST_F(WinReportsTest, WhatTheBackendRefusesIsDropped) {
  Servers->Answer(Success, R"({"code": "level-not-started"})", 400);
  EXPECT_FALSE(Await(Game, The<WinReports>().Report({"stack", 7}))->Success);
  Game.Run(60);
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(WinReportsTest, AnExpiredTokenIsToldOfOnceAndTheNextOneCarriesTheWin) {
  Servers->Answer(Success, "", 401);
  auto report = The<WinReports>().Report({"stack", 7});
  Game.Run(60);
  EXPECT_EQ(Servers->Count(), 1);
  Repair();
  SignIn("ann", "renewed");
  EXPECT_TRUE(Await(Game, report)->Success);
  EXPECT_EQ(Servers->LastRequest().Headers.Find("Authorization"), "Bearer renewed");
}

// The game ends before the line is back, and somebody else is the next to play.
TEST_F(WinReportsTest, AWinOutlivesTheGameAndWaitsForItsPlayer) {
  The<Network>().SetOffline(true);
  The<WinReports>().Report({"stack", 7});
  Game.Restart();
  Servers = New<FakeTransport>();
  Repair();
  Session = AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "B"}, "ben"));
  EXPECT_TRUE(The<WinReports>().AreAllTold());
  Game.Run(5);
  EXPECT_EQ(Servers->Count(), 0);

  SignIn("ann");
  EXPECT_FALSE(The<WinReports>().AreAllTold());
  Await(Game, The<WinReports>().WhenTold(5));
  EXPECT_EQ(Servers->Count(Success), 1);
  EXPECT_TRUE(The<WinReports>().AreAllTold());
}

TEST_F(WinReportsTest, WhoWaitsForAWinHasItToldAtOnceButNeverWaitsForLong) {
  Await(Game, The<WinReports>().WhenTold(5), 0);
  Spoil([](HttpLine& line) { line.Answer({.Status = 500}); });
  The<WinReports>().Report({"stack", 7});
  Game.Run(20);
  int tries = Servers->Count();
  Await(Game, The<WinReports>().WhenTold(5), 0.5f);
  EXPECT_EQ(Servers->Count(), tries + 1);

  Spoil([](HttpLine&) {});
  Await(Game, The<WinReports>().WhenTold(5), 5.1f);
}

// As the player has left its game: before the answer, after it, or never.
TEST_F(WinReportsTest, ARewardThatItsGameCantShowIsLeftToTheTown) {
  Servers->Answer(Success, R"({"reward": {"COINS": 5}})");
  auto& reports = The<WinReports>();
  for (bool isAnswered : {false, true}) {
    auto report = reports.Report({"stack", 7});
    if (isAnswered) Await(Game, report);
    reports.LeaveToTown("stack", 7);
    Await(Game, report);
    reports.LeaveToTown("stack", 7);
    EXPECT_EQ(reports.TakeUnseenRewards().size(), 1) << isAnswered;
  }
  Await(Game, reports.Report({"stack", 7}));
  reports.LeaveToTown("stack", 6);
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());

  // The same level is won once more, after its game has shown the first reward.
  auto again = reports.Report({"stack", 7});
  reports.LeaveToTown("stack", 7);
  Await(Game, again);
  EXPECT_EQ(reports.TakeUnseenRewards().size(), 1);
}

}  // namespace api
