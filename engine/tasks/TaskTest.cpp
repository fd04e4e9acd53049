/*
 * Checks how tasks run, wait, end and hand on results and failures, in a game whose frames the
 * tests run themselves. Small coroutines append to `Diary`, whose text tells what went on and in
 * which order, while `Logged` gathers what reaches the log. The last test makes its own game
 * instead of using the fixture's, as it looks at what is left once that game has ended.
 */
#include "engine/tasks/Task.h"

#include "engine/base/Log.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct TaskTest : testing::Test {
  TestGame Game;
  std::string Diary;
  std::vector<std::string> Logged;
  Ref<IDisposable> Logging = Log::Listen([this](const LogEntry& entry) { Logged.push_back(entry.Message); });

  // The listener writes to `Logged` through `this`, so it goes before the members do: `Game`,
  // declared first, is destroyed last, when `Logged` is gone.
  ~TaskTest() override { Logging->Dispose(); }
};

Task<int> Answer(float seconds) {
  // `Delay(0)` would still wait for a frame, as its `await_ready` is false. Skipping it makes the
  // task done when the call returns.
  if (seconds > 0) co_await Delay(seconds);
  co_return 42;
}

Task<> Fail(float seconds) {
  if (seconds > 0) co_await Delay(seconds);
  throw InvalidOperation("broken on purpose");
}

Task<> Note(std::string* diary, Task<int> task) { *diary += std::to_string(co_await task) + ' '; }

}  // namespace

TEST_F(TaskTest, RunsAtOnceUntilItHasToWait) {
  EXPECT_EQ(Answer(0).Result(), 42);

  auto later = Answer(1);
  EXPECT_FALSE(later.IsDone());
  EXPECT_THROW(later.Result(), InvalidOperation);
  Game.Run(1);
  EXPECT_EQ(later.Result(), 42);
}

TEST_F(TaskTest, CanBeAwaitedBySeveralAndAgainAfterwards) {
  auto answer = Answer(1);
  Note(&Diary, answer);
  Note(&Diary, answer);
  EXPECT_EQ(Diary, "");
  Game.Run(1);
  Note(&Diary, answer);
  EXPECT_EQ(Diary, "42 42 42 ");
}

TEST_F(TaskTest, ALongQueueEndsInItsOrderWithoutExhaustingTheStack) {
  // Far more than the 200 nested calls that `TaskState::Finish` goes into: at that depth waiters
  // are postponed, and go on when the stack has unwound.
  constexpr int Count = 100'000;
  CompletionSource<> start;
  std::vector<int> order;
  Task<> last = start.GetTask();
  for (int i = 0; i < Count; ++i) {
    last = [](Task<> before, int number, std::vector<int>* order) -> Task<> {
      co_await before;
      order->push_back(number);
    }(last, i, &order);
  }
  start.Complete();
  EXPECT_TRUE(last.IsDone());
  EXPECT_EQ(order.size(), Count);
  EXPECT_TRUE(std::ranges::is_sorted(order));
}

TEST_F(TaskTest, LogsAFailureThatNobodyHeardOf) {
  Game.ExpectError("broken on purpose");
  Fail(0);
  // The coroutine holds its task's state until it ends, so this failure is logged during `Run`,
  // but that of `Fail(0)` as soon as the returned task is dropped.
  Fail(1);
  Game.Run(1);
  EXPECT_EQ(Logged, std::vector<std::string>(2, "InvalidOperation: broken on purpose"));

  Logged.clear();
  // Asking for the result marks the failure as known before throwing it, which keeps it out of the
  // log.
  EXPECT_THROW(Fail(0).Result(), InvalidOperation);
  CompletionSource<>().Cancel();
  EXPECT_EQ(Logged, std::vector<std::string>());
}

TEST_F(TaskTest, HandsAFailureToEveryoneWhoAwaitsIt) {
  auto broken = Fail(1);
  for (int i = 0; i < 2; ++i) {
    [](Task<> task, std::string* diary) -> Task<> {
      try {
        co_await task;
      } catch (const InvalidOperation&) {
        *diary += "caught ";
      }
    }(broken, &Diary);
  }
  Game.Run(1);
  EXPECT_EQ(Diary, "caught caught ");
}

TEST_F(TaskTest, AMissingTaskIsAFailureOneCanCatch) {
  Task<> none;
  EXPECT_FALSE(none);
  // `co_await` throws inside the coroutine, so the exception ends up in `waiting` and the call
  // itself doesn't throw.
  auto waiting = [](Task<> task) -> Task<> { co_await task; }(none);
  EXPECT_THROW(waiting.Result(), NullReference);
}

TEST_F(TaskTest, AMemberKeepsItsObjectUntilItEnds) {
  struct Lamp : Object {
    explicit Lamp(std::string* diary) : Diary(diary) { Light(); }
    ~Lamp() override { *Diary += "gone"; }

    Task<> Light() {
      co_await Delay(1);
      *Diary += "lit ";
    }

    std::string* Diary;
  };

  // The returned reference is dropped at once. From then on the waiting `Light` keeps the lamp,
  // and lets go after it has written.
  New<Lamp>(&Diary);
  EXPECT_EQ(Diary, "");
  Game.Run(1);
  EXPECT_EQ(Diary, "lit gone");
}

TEST_F(TaskTest, TheFirstCompletionCounts) {
  CompletionSource<int> source;
  Note(&Diary, source.GetTask());
  EXPECT_TRUE(source.Complete(1));
  EXPECT_EQ(Diary, "1 ");
  EXPECT_FALSE(source.Complete(2));
  EXPECT_FALSE(source.Cancel());
  EXPECT_EQ(source.GetTask().Result(), 1);
}

TEST_F(TaskTest, AResultThatCannotBeCopiedGoesToTheFirst) {
  auto task = []() -> Task<std::unique_ptr<int>> { co_return std::make_unique<int>(5); }();
  EXPECT_EQ(*task.Result(), 5);
  EXPECT_THROW(task.Result(), InvalidOperation);
}

TEST(TaskEndTest, WhatStillWaitsWhenTheGameEndsIsDroppedAndNeverGoesOn) {
  // Completes a task when the coroutine that holds it is dropped.
  struct Farewell {
    CompletionSource<> Told;
    ~Farewell() { Told.Complete(); }
  };

  std::string diary;
  auto held = std::make_shared<int>();
  {
    TestGame game;
    CompletionSource<> told;
    // Waits for what the farewell in the next coroutine completes when that one is dropped. Even
    // so it must not go on.
    [](CompletionSource<> told, std::string* diary) -> Task<> {
      co_await told.GetTask();
      *diary += "went on";
    }(told, &diary);
    [](CompletionSource<> told, std::shared_ptr<int> held) -> Task<> {
      Farewell farewell{told};
      co_await WaitUntil([held] { return false; });
    }(told, held);
    [](std::shared_ptr<int>, std::string* diary) -> Task<> {
      co_await Delay(1);
      *diary += "went on";
    }(held, &diary);
    game.Frame();
    EXPECT_GT(held.use_count(), 1);
  }
  EXPECT_EQ(held.use_count(), 1);
  EXPECT_EQ(diary, "");
}

}  // namespace engine
