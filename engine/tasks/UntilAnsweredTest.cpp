#include "engine/tasks/UntilAnswered.h"

#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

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
  struct Asker final : Component {};
  auto owner = game.Blank<Asker>();
  auto answer = UntilAnswered(*owner, ask);
  game.Run(4);
  EXPECT_TRUE(answer.Result());
  answer = UntilAnswered(*owner, ask);
  owner->Owner().Destroy();
  game.Run(4);
  EXPECT_THROW(answer.Result(), OperationCancelled);
  EXPECT_EQ(tries, 4);
}

}  // namespace engine
