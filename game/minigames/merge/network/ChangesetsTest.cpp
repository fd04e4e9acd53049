/*
 * Plays a backend that counts changesets and checks that each one counts once, whatever the line
 * does. A test swaps the rule for "changeset" to cause trouble, runs the game for a moment so that
 * a try meets it, and calls `Repair` to let things go on. Held lines let a test answer late, after
 * the player, the token or the queue has changed.
 */
#include "game/minigames/merge/network/Changesets.h"

#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace minigames::merge {

namespace {

// The backend takes the changesets 1, 2, 3... in their order, and each only once.
struct MergeChangesets : api::ApiFixture {
  MergeChangesets() {
    SignIn("ann");
    Repair();
  }

  void SignIn(std::string player) {
    Session->Dispose();
    Session = AddTo(Game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "T"},
                                               std::move(player)));
  }
  void Repair() {
    Servers->On("changeset", [this](HttpLine& line) { line.Answer(Take(line)); });
  }
  // With 1 taken, another 1 is refused just like a 3 that comes too early. So a repetition shows
  // up as a refusal, and `Taken` never counts one twice.
  HttpResponse Take(const HttpLine& line) {
    auto body = ParseWireJson(line.Request().Body);
    EXPECT_EQ(body["version"], "v7");
    if (body["changes"][0]["number"].get<int>() != Taken + 1) return {.Status = 400, .Body = Refusal};
    ++Taken;
    return {.Body = R"({"reload": false})"};
  }

  static Task<std::optional<UserStateData>> Tell(int number) {
    return The<Changesets>().Tell({{{"number", number}}}, "v7");
  }
  void Listen() {
    AddTo(Game, The<Changesets>().Arrived().Subscribe([this] { ++Arrivals; }));
    AddTo(Game, The<Changesets>().OnError().Subscribe(
                    [this](auto&, bool isHopeless) { ++(isHopeless ? HopelessErrors : OtherErrors); }));
  }

  std::string Refusal = R"({"code": "mini-game-level-out-of-sync"})";
  int Taken = 0, Arrivals = 0, HopelessErrors = 0, OtherErrors = 0;
};

}  // namespace

TEST_F(MergeChangesets, CountOnceAndInTheirOrderOnABadLine) {
  struct {
    const char* What;
    FakeTransport::Rule Trouble;
  } cases[] = {
      {"lost on the way", [](HttpLine& line) { line.Fail("cut"); }},
      {"only the answer was lost",
       [this](HttpLine& line) {
         // The backend has counted it, so the retry is refused as out of sync and has to be
         // understood as arrived.
         Take(line);
         line.Fail("cut");
       }},
      {"never answered", [](HttpLine&) {}},
      {"a busy server", [](HttpLine& line) { line.Answer({.Status = 503}); }},
      {"a hotel's page", [](HttpLine& line) { line.Answer({.Body = "<html>"}); }},
      {"a hotel that knows no such page", [](HttpLine& line) { line.Answer({.Status = 404, .Body = "<html>"}); }},
  };
  Listen();
  for (auto& [what, trouble] : cases) {
    SCOPED_TRACE(what);
    Taken = 0;
    Servers->On("changeset", trouble);
    std::vector told{Tell(1), Tell(2)};
    // Long enough for the first try to meet the trouble before the line is repaired.
    Game.Run(0.2f);
    Repair();
    told.push_back(Tell(3));
    // An attempt on a line that hangs takes a minute, so 65 seconds leave room for it to fail and
    // for the next one to succeed.
    for (auto& answer : told) EXPECT_TRUE(Await(Game, answer, 65));
    EXPECT_EQ(Taken, 3);
  }
  EXPECT_EQ(HopelessErrors, 0);
  EXPECT_EQ(Arrivals, 0) << "No game has ended";
  Game.TakeErrors();
}

TEST_F(MergeChangesets, ARefusalTakesAlongWhatIsBuiltUponIt) {
  Listen();
  // The code comes once in JSON and once as bare text, and both have to end the matter without a
  // retry.
  for (auto* refusal : {R"({"code": "mini-game-level-out-of-sync"})", "mini-game-level-out-of-sync"}) {
    SCOPED_TRACE(refusal);
    Refusal = refusal;
    int count = Servers->Count();
    // Skips a number: with 0 taken, 2 is refused and 3 is dropped unsent. Hence one request and
    // one hopeless error for the two.
    std::vector told{Tell(Taken + 2), Tell(Taken + 3)};
    for (auto& answer : told) EXPECT_FALSE(Await(Game, answer));
    EXPECT_EQ(Servers->Count(), count + 1);
    EXPECT_EQ(std::exchange(HopelessErrors, 0), 1);
    EXPECT_TRUE(Await(Game, Tell(Taken + 1)));
  }
}

// It may be written down before the answer has come, and somebody else may be the next to play.
TEST_F(MergeChangesets, WhatAGameHasLeftWaitsForItsPlayer) {
  // Takes the changeset but never answers, so 1 has arrived when the game restarts. It is then
  // sent again, refused and counted as told, and 2 follows.
  Servers->On("changeset", [this](HttpLine& line) { Take(line); });
  Tell(1);
  Tell(2);
  Game.Run(0.2f);
  The<Changesets>().Keep();
  Game.Restart();
  Servers = New<FakeTransport>();
  Repair();
  SignIn("ben");
  Listen();
  // Nothing left is ben's, so he doesn't wait, and ann's changesets aren't sent in his name.
  EXPECT_TRUE(Await(Game, The<Changesets>().WhenTold(), 0.1f));
  EXPECT_EQ(Servers->Count(), 0);

  SignIn("ann");
  EXPECT_TRUE(Await(Game, The<Changesets>().WhenTold()));
  EXPECT_EQ(Taken, 2);
  EXPECT_EQ(Arrivals, 2);
  Game.Restart();
  EXPECT_TRUE(The<Changesets>().WhenTold().IsDone()) << "It has been struck off";
}

// The backend may answer only then, and nothing of the next player's depends on it.
TEST_F(MergeChangesets, WhatFailsAfterTheNextPlayerHasSignedInIsNoneOfTheirs) {
  // A refusal would drop the queue and an expired token would stop it. Neither may happen to ben
  // for an answer to ann.
  for (int status : {400, 401}) {
    SCOPED_TRACE(status);
    Taken = 0;
    std::vector<Ref<HttpLine>> lines;
    Servers->On("changeset", [&](HttpLine& line) { lines.push_back(&line); });
    SignIn("ann");
    auto anns = Tell(1);
    Game.Run(0.2f);
    SignIn("ben");
    Listen();
    auto bens = Tell(1);
    auto allTold = The<Changesets>().WhenTold();
    Repair();
    // Ben's changeset waits until ann's request has ended, as one is sent at a time.
    ASSERT_EQ(lines.size(), 1);
    lines[0]->Answer({.Status = status, .Body = Refusal});
    EXPECT_TRUE(Await(Game, allTold));
    EXPECT_TRUE(bens.Result());
    EXPECT_EQ(HopelessErrors, 0);
    SignIn("ann");
    // Both players share one count here. Ben's 1 was taken, so ann's second try is refused as out
    // of sync, and that counts as arrived.
    EXPECT_TRUE(Await(Game, anns)) << "It is tried again";
  }
}

TEST_F(MergeChangesets, AnExpiredTokenIsToldOfOnceUntilTheUserIsRenewed) {
  Listen();
  Servers->Answer("changeset", "", 401);
  auto told = Tell(1);
  // Far beyond the patience of 90 seconds, yet one request: time alone brings no retry with an
  // expired token.
  Game.Run(200);
  EXPECT_EQ(Servers->Count(), 1);
  EXPECT_EQ(HopelessErrors, 1);
  EXPECT_FALSE(Await(Game, The<Changesets>().WhenTold())) << "Who is in a hurry hears of it at once";

  std::vector<Ref<HttpLine>> lines;
  Servers->On("changeset", [&](HttpLine& line) { lines.push_back(&line); });
  auto user = config::GameConfig::Instance();
  user->UserChanged->Execute();
  Game.Run(0.2f);
  ASSERT_EQ(lines.size(), 1);
  // Renewed again while the request is out, so its 401 must not stop the queue.
  user->UserChanged->Execute();
  Repair();
  lines[0]->Answer({.Status = 401});
  EXPECT_TRUE(Await(Game, told)) << "The late answer was to the token before";
}

TEST_F(MergeChangesets, OneThatNeverGetsThroughEndsTheGameAndCanBeDropped) {
  Listen();
  Servers->Answer("changeset", R"({"code": "fault"})", 500);
  auto told = Tell(1);
  // Just short of the 90 seconds: several tries have failed, but none is called hopeless. The 20
  // seconds after it pass the limit.
  Game.Run(85);
  EXPECT_EQ(HopelessErrors, 0);
  EXPECT_GT(OtherErrors, 5);
  Game.Run(20);
  EXPECT_GT(HopelessErrors, 0);

  std::vector<Ref<HttpLine>> lines;
  Servers->On("changeset", [&](HttpLine& line) { lines.push_back(&line); });
  // Cuts the pause short, so that a request is out when `Drop` comes.
  auto allTold = The<Changesets>().WhenTold();
  Game.Run(0.2f);
  The<Changesets>().Drop();
  EXPECT_TRUE(Await(Game, allTold));
  EXPECT_FALSE(told.Result());
  Repair();
  auto next = Tell(1);
  ASSERT_EQ(lines.size(), 1);
  // The refused changeset is no longer in the queue, so this must not take `next` along.
  lines[0]->Answer({.Status = 400, .Body = Refusal});
  EXPECT_TRUE(Await(Game, next)) << "That was the answer to another";
}

}  // namespace minigames::merge
