/*
 * Runs `LateChanges` against a fake backend and checks which changesets are told, in what order
 * and how often. The fixture keeps changesets 1 to 3 for player 4. `Stands` is the number of the
 * last one that the backend has taken, and the state that it answers with shows this number as its
 * active order. `Take` notes each changeset in `Told`, a refused one too, and `Arrivals` counts
 * the signals. Tests put another handler on "changeset" to lose, hold back or overtake a call.
 */
#include "game/minigames/merge/network/LateChanges.h"

#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/minigames/merge/network/UnsentChanges.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

// The backend knows an order for each changeset that has arrived, and refuses those out of turn.
struct MergeLateChanges : testing::Test {
  // Both handlers read the members only when a call comes in, so a test can change `User` or
  // `Stands` after the set-up.
  MergeLateChanges() {
    Servers->On("game/state", [this](HttpLine& line) {
      line.Answer(
          {.Status = 200,
           .Body = fmt::format(R"({{"userId": {}, "userOrders": {{"activeOrders": [{{"orderId": {{"id": {}}}}}]}}}})",
                               User, Stands)});
    });
    Servers->On("changeset", [this](HttpLine& line) { line.Answer(Take(line)); });
    AddTo(Game, The<LateChanges>().Arrived().Subscribe([this] { ++Arrivals; }));
    KeepUnsentChanges({.UserId = 4, .Version = "v7", .Changesets = {Changeset(1), Changeset(2), Changeset(3)}});
  }
  ~MergeLateChanges() override { Game.TakeErrors(); }

  // The outcome is the number as text, to equal the mark of a state that shows this number as its
  // order. That is how a changeset is recognised as arrived.
  static UnsentChanges::Changeset Changeset(int number) {
    return {.Operations = {{{"number", number}}}, .Outcome = std::to_string(number)};
  }
  HttpResponse Take(HttpLine& line) {
    auto body = ParseWireJson(line.Request().Body);
    EXPECT_EQ(body["version"], "v7");
    int number = body["changes"][0]["number"].get<int>();
    Told.push_back(number);
    // Only the next number fits. With `Stands` at 1, changeset 2 is taken, while 3, or 1 once
    // more, gets a 400 and leaves `Stands` as it is.
    if (number != Stands + 1) return {.Status = 400, .Body = R"({"code": "mini-game-level-out-of-sync"})"};
    ++Stands;
    return {.Status = 200, .Body = R"({"reload": false})"};
  }
  Task<bool> Tell() { return The<LateChanges>().Tell({.Host = "https://api.test/merge"}); }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  int User = 4, Stands = 0, Arrivals = 0;
  std::vector<int> Told;
};

}  // namespace

TEST_F(MergeLateChanges, AreToldInTheirOrderAndOnce) {
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_THAT(Told, ElementsAre(1, 2, 3));
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_EQ(Told.size(), 3);
  EXPECT_EQ(Arrivals, 1);
}

TEST_F(MergeLateChanges, AreNotToldAgainWhenOnlyTheAnswerWasLost) {
  // The backend takes the changeset, but the caller never learns of it. So each round ends with
  // false after one new changeset, and the next round sees from the state that it has arrived. The
  // fourth round finds the outcome of 3 there and has nothing left to send.
  Servers->On("changeset", [this](HttpLine& line) {
    Take(line);
    line.Fail("lost");
  });
  for (int number = 1; number <= 3; ++number) {
    EXPECT_FALSE(Await(Game, Tell()));
    EXPECT_EQ(Told.size(), number);
  }
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_THAT(Told, ElementsAre(1, 2, 3));
  EXPECT_EQ(Arrivals, 1);
}

TEST_F(MergeLateChanges, CountAlsoWhenTheLastGameIsAnsweredLate) {
  Servers->Refuse("changeset");
  EXPECT_FALSE(Await(Game, Tell()));
  // Stands for the late answer to the last game. The next `Tell` finds nothing to send, yet
  // signals the arrival, because the failed one before it had left `_isAwaited` set.
  ForgetUnsentChanges();
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_EQ(Arrivals, 1);
}

// Of a game that has ended, a call may still be on its way.
TEST_F(MergeLateChanges, MayBeOvertakenByAnEarlierCall) {
  Servers->On("changeset", [this](HttpLine& line) {
    // Changeset 1 arrives by the other way just before this call, which is therefore refused. The
    // state has moved from 0 to 1 by then, so 1 counts as arrived and 2 is next.
    if (Told.empty()) Stands = 1;
    line.Answer(Take(line));
  });
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_THAT(Told, ElementsAre(1, 2, 3));
  EXPECT_EQ(Stands, 3);
}

TEST_F(MergeLateChanges, ThatDoNotFitAreGivenUpOneByOne) {
  // Replaces the three of the fixture. 7 is refused, and as the state is still at 0 on the second
  // look, it is dropped. Then 1 fits.
  KeepUnsentChanges({.UserId = 4, .Version = "v7", .Changesets = {Changeset(7), Changeset(1)}});
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_THAT(Told, ElementsAre(7, 1));
  EXPECT_FALSE(HasUnsentChanges());
}

TEST_F(MergeLateChanges, WaitForTheirPlayer) {
  // The state now belongs to somebody else, so there is nothing to tell for this player and `Tell`
  // answers true. The changesets of player 4 stay, which is why no arrival is signalled.
  User = 5;
  EXPECT_TRUE(Await(Game, Tell()));
  EXPECT_TRUE(HasUnsentChanges());
  EXPECT_THAT(Told, ElementsAre());
  EXPECT_EQ(Arrivals, 0);
}

// The player has gone from the town into the next game.
TEST_F(MergeLateChanges, AreLeftToWhoAsksLast) {
  std::vector<Ref<HttpLine>> lines;
  Servers->On("changeset", [&](HttpLine& line) { lines.push_back(&line); });
  auto town = Tell();
  Game.Run(1);
  auto game = Tell();
  Game.Run(5);
  ASSERT_EQ(lines.size(), 1) << "Only one at a time is at it";
  lines[0]->Answer(Take(*lines[0]));
  Game.Run(1);
  EXPECT_FALSE(Await(Game, town));
  ASSERT_EQ(lines.size(), 2);

  // It hangs, and the next one can't wait for ever.
  auto next = Tell();
  // Longer than the 15 seconds that `Tell` waits for another's call, so `next` stops waiting and
  // sends changeset 2 again, as `lines[2]`.
  Game.Run(16);
  ASSERT_EQ(lines.size(), 3);
  Servers->On("changeset", [this](HttpLine& line) { line.Answer(Take(line)); });
  lines[2]->Answer(Take(*lines[2]));
  EXPECT_TRUE(Await(Game, next));
  // The backend is at 3 by now and refuses this second 2. `game` has lost its turn and answers
  // false.
  lines[1]->Answer(Take(*lines[1]));
  EXPECT_FALSE(Await(Game, game));
  EXPECT_THAT(Told, ElementsAre(1, 2, 3, 2));
  EXPECT_FALSE(HasUnsentChanges());
}

}  // namespace minigames::merge
