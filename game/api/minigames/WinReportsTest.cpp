/*
 * Plays broken lines, refusals, expired tokens, restarts and changes of player against scripted
 * servers in simulated time. Most cases spoil the answer for level 7 of one game, check that the
 * win is kept, then repair the answer and wait for it to arrive. The fixture signs in one player,
 * and tests sign in again to change the player or the token.
 */
#include "game/api/minigames/WinReports.h"

#include "engine/net/Network.h"
#include "game/api/responses/ApiResponse.h"
#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

// Names one game and level, so that spoiling it leaves the answers for other wins as they are.
constexpr auto Success = "mini-game/success?miniGameBusinessId=stack&level=7";

struct WinReportsTest : ApiFixture {
  WinReportsTest() { SignIn("ann"); }

  void SignIn(std::string player, std::string token = "T") {
    // The old session ends before the next one begins, even for the same player.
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
  // Each trouble must leave the win on the list. The one that is never answered also shows that a
  // new try starts while the old one is still out.
  struct {
    const char* What;
    FakeTransport::Rule Trouble;
  } cases[] = {
      {"cut off", [](HttpLine& line) { line.Fail("cut"); }},
      {"not reached", [](HttpLine& line) { line.Refuse("down"); }},
      {"never answered", [](HttpLine&) {}},
      {"a fault of the backend", [](HttpLine& line) { line.Answer({.Status = 500}); }},
      {"a hotel's page", [](HttpLine& line) { line.Answer({.Body = "<html>"}); }},
      {"a network's refusal", [](HttpLine& line) { line.Answer({.Status = 403}); }},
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
    // One arrival, however many tries there were.
    EXPECT_EQ(arrived, 1);
    EXPECT_TRUE(The<WinReports>().AreAllTold());
    listening->Dispose();
  }
  Game.TakeErrors();
}

TEST_F(WinReportsTest, OneThatIsToldInVainForEverIsInNoOtherGamesWay) {
  auto& reports = The<WinReports>();
  for (int status : {500, 403, 204}) {
    SCOPED_TRACE(status);
    Servers->Answer("mini-game/success", "{}");
    Spoil([status](HttpLine& line) { line.Answer({.Status = status}); });
    // From the second round on, levels 7 and 8 are still kept, so these calls join the existing
    // entries and make level 7 due again.
    reports.Report({"stack", 7});
    auto next = reports.Report({"stack", 8});
    // Must arrive within a second, although the wins of the other game were reported first and are
    // stuck.
    EXPECT_TRUE(Await(Game, reports.Report({"cabbo", 3}), 1)->Success);
    EXPECT_TRUE(reports.AreAllTold("cabbo"));
    EXPECT_FALSE(next.IsDone()) << "It builds on the one before";
  }
  EXPECT_TRUE(reports.MayArriveSoon("stack"));
  // Passes the limit of 600 seconds, and by then there have been at least ten tries as well.
  Game.Run(650);
  int tries = Servers->Count(Success);
  EXPECT_FALSE(reports.MayArriveSoon("stack"));
  Game.Run(350);
  // No try in another 350 seconds, so the pause has grown beyond that.
  EXPECT_EQ(Servers->Count(Success), tries) << "It is tried more and more rarely";
}

// The backend gives each level once. Who tells of one that it has left behind hasn't heard its answer.
TEST_F(WinReportsTest, ARefusalMeansThatAnEarlierTryHasArrivedIfThereWasOne) {
  using enum WinReports::Outcome;
  auto& reports = The<WinReports>();
  for (auto code : {"level-not-started", "mini-game-level-out-of-sync"}) {
    auto refusal = fmt::format(R"({{"errorCode": "{}"}})", code);
    Servers->Answer(Success, refusal, 400);
    // The first try of this win, so the refusal is taken at its word.
    EXPECT_FALSE(Await(Game, reports.Report({"stack", 7}))->Success);
    EXPECT_EQ(reports.Latest->Value(), Refused);

    // The earlier win was settled and removed, so this is a new entry. Its first try is lost and
    // the same refusal now meets a later one, which makes it a success.
    Spoil([](HttpLine& line) { line.Fail("cut"); });
    auto report = reports.Report({"stack", 7});
    Game.Run(0.5f);
    EXPECT_EQ(reports.Latest->Value(), Pending);
    Servers->Answer(Success, refusal, 400);
    EXPECT_TRUE(Await(Game, report)->Success);
    EXPECT_EQ(reports.Latest->Value(), Saved);
    EXPECT_TRUE(reports.AreAllTold());
  }
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());
}

// In the older town the same session goes on, in the present one a new one begins.
TEST_F(WinReportsTest, AnExpiredTokenIsToldOfOnceAndTheRenewedPlayerTellsTheWin) {
  for (bool isSessionNew : {false, true}) {
    // The count goes on through both rounds, so each compares with its own start.
    int tries = Servers->Count();
    Servers->Answer(Success, "", 401);
    auto report = The<WinReports>().Report({"stack", 7});
    Game.Run(60);
    // A minute would be enough for several tries, but none may follow the refused one until the
    // player is renewed.
    EXPECT_EQ(Servers->Count(), tries + 1);
    Repair();
    isSessionNew ? SignIn("ann") : config::GameConfig::Instance()->UserChanged->Execute();
    EXPECT_TRUE(Await(Game, report)->Success);
  }
}

TEST_F(WinReportsTest, ATokenThatWasRenewedBeforeItsRefusalComesStopsNothing) {
  Ref<HttpLine> slow;
  // Holds the first try open, so that its refusal can be sent after the token has changed.
  Spoil([&](HttpLine& line) { slow = &line; });
  auto report = The<WinReports>().Report({"stack", 7});
  Game.Run(1);
  auto player = config::GameConfig::Instance();
  player->UserConfig.Token = "U";
  player->UserChanged->Execute();
  Repair();
  // The refusal belongs to the old token "T", while the player now has "U". It must not block
  // them, and the next try comes at its usual time.
  slow->Answer({.Status = 401});
  EXPECT_TRUE(Await(Game, report, 10)->Success);
}

// The game ends before the line is back, and somebody else is the next to play.
TEST_F(WinReportsTest, AWinOutlivesTheGameAndWaitsForItsPlayer) {
  // Without a network neither win is sent, so the restart has only what was saved to go by.
  The<Network>().SetOffline(true);
  The<WinReports>().Report({"stack", 7});
  The<WinReports>().Report({"cabbo", 3});
  Game.Restart();
  // A fresh transport, so that its count shows only what was sent after the restart.
  Servers = New<FakeTransport>();
  Servers->Answer("mini-game/success", "{}");
  Spoil([](HttpLine& line) { line.Answer({.Status = 403}); });
  Session = AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "B"}, "ben"));
  // Both wins belong to ann, so for ben there is nothing to tell, and nothing may be sent in his
  // name.
  EXPECT_TRUE(The<WinReports>().AreAllTold());
  Game.Run(5);
  EXPECT_EQ(Servers->Count(), 0);

  SignIn("ann");
  // Level 7 of the other game still gets a 403, which must not hold up this one.
  Await(Game, The<WinReports>().WhenTold(5, "cabbo"), 1);
  EXPECT_TRUE(The<WinReports>().AreAllTold("cabbo"));
  EXPECT_FALSE(The<WinReports>().AreAllTold());
  Repair();
  // Makes the refused win due now; otherwise it would wait out its pause.
  Await(Game, The<WinReports>().WhenTold(5), 1);
  EXPECT_TRUE(The<WinReports>().AreAllTold());
}

TEST_F(WinReportsTest, WhoWaitsForAWinHasItToldAtOnceButNeverWaitsForLong) {
  // With nothing kept the wait ends without a frame to spare.
  Await(Game, The<WinReports>().WhenTold(5), 0);
  Spoil([](HttpLine& line) { line.Answer({.Status = 500}); });
  The<WinReports>().Report({"stack", 7});
  // Long enough for the pause between tries to outgrow the patience of 5 seconds used below.
  Game.Run(20);
  int tries = Servers->Count();
  // One try is made at once and fails. The next lies beyond the patience, so the wait ends early
  // instead of lasting 5 seconds.
  Await(Game, The<WinReports>().WhenTold(5), 0.5f);
  EXPECT_EQ(Servers->Count(), tries + 1);

  // The player puts the game away for a minute.
  Repair();
  auto told = The<WinReports>().WhenTold(5);
  // A single frame of 60 seconds, far beyond the patience of 5, must not end the wait before the
  // win has arrived.
  Game.Frame(60);
  Await(Game, told);
  EXPECT_TRUE(The<WinReports>().AreAllTold());

  Spoil([](HttpLine&) {});
  The<WinReports>().Report({"stack", 7});
  // The try stays unanswered and so counts as under way until the patience runs out, just inside
  // the 5.1 seconds allowed.
  Await(Game, The<WinReports>().WhenTold(5), 5.1f);
}

// The town may ask before the answer comes, after it, or after the game has shown it.
TEST_F(WinReportsTest, ARewardIsShownOnce) {
  Servers->Answer("mini-game/success", R"({"reward": {"COINS": 5}})");
  auto& reports = The<WinReports>();
  auto report = reports.Report({"stack", 7});
  // The answer isn't there yet.
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());
  Await(Game, report);
  // Another level, so the reward for 7 must stay.
  reports.RewardShown("stack", 6);
  SignIn("ben");
  // The reward waits for ann and must not be shown to ben.
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());
  SignIn("ann");
  EXPECT_EQ(reports.TakeUnseenRewards().size(), 1);
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());

  Await(Game, reports.Report({"stack", 8}));
  // Shown by the game itself, so nothing is left to take.
  reports.RewardShown("stack", 8);
  EXPECT_TRUE(reports.TakeUnseenRewards().empty());
}

}  // namespace api
