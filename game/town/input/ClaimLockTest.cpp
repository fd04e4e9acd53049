/*
 * Runs a claim twice, with a player who stays and one who leaves, and follows the balance of locks
 * taken and given back.
 */
#include "game/town/input/ClaimLock.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"

namespace town {

TEST(ClaimLock, EndsWithTheAnswerOrWhenThePlayerIsTakenElsewhere) {
  TestGame game;
  auto setLocked = New<Command<bool>>();
  int locks = 0;
  AddTo(game, setLocked->Subscribe([&](bool isLocked) { locks += isLocked ? 1 : -1; }));
  for (bool staysThere : {true, false}) {
    bool isThere = true;
    CompletionSource<int> answer;
    auto claim = LockInputWhileThere(setLocked, [&] { return isThere; }, answer.GetTask());
    game.Run(1);
    EXPECT_EQ(locks, 1);
    isThere = staysThere;
    game.Run(1);
    EXPECT_EQ(locks, staysThere ? 1 : 0);
    answer.Complete(5);
    game.Run(0.1f);
    EXPECT_EQ(claim.Result(), 5);
    // For the one who left, a second release after the answer would make this -1.
    EXPECT_EQ(locks, 0);
  }
}

}  // namespace town
