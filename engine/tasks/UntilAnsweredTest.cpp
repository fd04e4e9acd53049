/*
 * Checks the pauses between tries and what ends the asking: an answer, the end of the owner or a
 * later asker. The tries are counted, which shows when the asking stopped.
 */
#include "engine/tasks/UntilAnswered.h"

#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct Asker final : Component {};

}  // namespace

TEST(UntilAnswered, PausesDoubleUpToTheLongest) {
  EXPECT_EQ(PauseAfter(1), 1);
  EXPECT_EQ(PauseAfter(4), 8);
  EXPECT_EQ(PauseAfter(5), 15);
  EXPECT_EQ(PauseAfter(1000, 3600), 3600);
}

TEST(UntilAnswered, GoesOnUntilThereIsAnAnswerOrItsOwnerEnds) {
  TestGame game;
  int tries = 0;
  auto ask = [&] {
    if (++tries == 1) throw Failure("cut");
    return Task<bool>::Done(tries == 3);
  };
  auto owner = game.Blank<Asker>();
  auto answer = UntilAnswered(*owner, ask);
  // Tries come at 0, 1 and 3 seconds, after pauses of 1 and 2; the third is answered.
  game.Run(4);
  EXPECT_TRUE(answer.Result());
  answer = UntilAnswered(*owner, ask);
  // The fourth try was made within the call. After its pause the lifeline is cut, so there is no
  // fifth.
  owner->Owner().Destroy();
  game.Run(4);
  EXPECT_THROW(answer.Result(), OperationCancelled);
  EXPECT_EQ(tries, 4);
}

TEST(UntilAnswered, LeavesTheAskingToWhoeverCameLast) {
  TestGame game;
  int askers = 0, tries = 0;
  auto owner = game.Blank<Asker>();
  auto ask = [&] { return Task<bool>::Done(++tries == 5); };
  std::vector<Task<bool>> answers;
  // Each asks once at the call, which makes three tries. After a second the first two find a
  // higher count and are cancelled; the last asks again at 1 and 3 seconds.
  for (int i = 0; i < 3; ++i) answers.push_back(UntilAnswered(*owner, askers, ask));
  game.Run(10);
  EXPECT_EQ(tries, 5);
  EXPECT_THROW(answers[1].Result(), OperationCancelled);
  EXPECT_TRUE(answers[2].Result());
}

}  // namespace engine
