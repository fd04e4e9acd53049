/*
 * Checks the three parts of trying again: which replies count as in vain, how long the pauses are,
 * and when the loop ends.
 */
#include "game/network/client/Retry.h"

#include "engine/test/TestGame.h"
#include "game/core/entity/BaseDisposable.h"

namespace network {

TEST(Retry, OnlyTheBackendsOwnWordIsAnAnswer) {
  struct Case {
    int Status;
    std::string Body;
    bool IsInVain;
  };
  // Both halves of the rule are covered: bodies that are no JSON object under statuses that would
  // pass, and good objects under statuses that don't.
  for (auto& [status, body, isInVain] : {Case{200, R"({"reward": []})", false},
                                         {200, "<html>Welcome to our hotel</html>", true},
                                         {204, "", true},
                                         {400, R"({"code": "level-not-started"})", false},
                                         {404, "<html>Nobody here</html>", true},
                                         {401, "", false},
                                         {403, R"({"code": "forbidden-location"})", true},
                                         {408, "{}", true},
                                         {429, "{}", true},
                                         {500, "{}", true},
                                         {0, "", true}}) {
    EXPECT_EQ(IsInVain(status, body), isInVain) << status << " " << body;
  }
}

// The pauses go 1, 2, 4, 8, and the fifth would be 16 but is cut to 15. A thousand doublings are
// far beyond a float, so the limit has to hold there too.
TEST(Retry, PausesDoubleUpToTheLongest) {
  EXPECT_EQ(PauseAfter(1), 1);
  EXPECT_EQ(PauseAfter(4), 8);
  EXPECT_EQ(PauseAfter(5), 15);
  EXPECT_EQ(PauseAfter(1000, 3600), 3600);
}

// The first try throws and is followed by 1 second, the second gives `false` and is followed by 2,
// and the third succeeds after 3 of the 4 seconds.
TEST(Retry, GoesOnUntilThereIsAnAnswerOrTheOwnerEnds) {
  TestGame game;
  int tries = 0;
  auto ask = [&] {
    if (++tries == 1) throw Failure("cut");
    return Task<bool>::Done(tries == 3);
  };
  struct Owner final : BaseDisposable {};
  auto owner = New<Owner>();
  auto answer = UntilAnswered(*owner, ask);
  game.Run(4);
  EXPECT_TRUE(answer.Result());
  // The count goes on, so this is the fourth try, which fails. The owner ends during the pause
  // that follows, and the loop stops after it without a fifth.
  answer = UntilAnswered(*owner, ask);
  owner->Dispose();
  game.Run(4);
  EXPECT_FALSE(answer.Result());
  EXPECT_EQ(tries, 4);
}

}  // namespace network
