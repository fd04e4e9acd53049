/*
 * Checks that a function runs once whether `Take()` or the pool gets to it first, one frame being
 * enough for the pool, and that its exception comes out of `Take()`.
 */
#include "engine/tasks/Ahead.h"

#include "engine/base/Failure.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(Ahead, IsWorkedOutOnceByWhoeverComesFirst) {
  TestGame game;
  std::atomic<int> runs = 0;
  auto answer = [&] { return ++runs; };

  Ahead<int> needed(answer);
  EXPECT_EQ(needed.Take(), 1);
  game.Frame();
  EXPECT_EQ(runs, 1);

  Ahead<int> foreseen(answer);
  game.Frame();
  EXPECT_TRUE(foreseen.IsDone());
  EXPECT_EQ(foreseen.Take(), 2);

  EXPECT_THROW(Ahead<int>([]() -> int { throw Failure("out of paint"); }).Take(), Failure);
}

}  // namespace engine
