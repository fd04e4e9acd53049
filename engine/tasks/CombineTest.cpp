/*
 * Starts tasks of known length, plays that much time through a `TestGame` and checks when
 * combinations of them end, with which result or failure, and what becomes of the rest.
 */
#include "engine/tasks/Combine.h"

#include "engine/tasks/Cancellation.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/Tween.h"

namespace engine {

namespace {

struct CombineTest : testing::Test {
  TestGame Game;
};

Task<std::string> Say(std::string text, float seconds) {
  co_await Delay(seconds);
  co_return text;
}

Task<> FailAfter(float seconds) {
  co_await Delay(seconds);
  throw InvalidOperation("broken on purpose");
}

}  // namespace

TEST_F(CombineTest, AllRunTogetherAndGiveTheirResultsInOrder) {
  auto list = WhenAll(std::vector{Say("a", 2), Say("b", 1)});
  // The delay has no result and leaves no place in the tuple, but it still holds up the whole
  // until 2 seconds are over.
  auto mixed = WhenAll(Say("c", 1), Delay(2), Task<int>::Done(7));
  auto none = WhenAll(Delay(2), Yield());
  Game.Run(1.5f);
  EXPECT_FALSE(list.IsDone() || mixed.IsDone() || none.IsDone());
  Game.Run(0.5f);
  EXPECT_EQ(list.Result(), (std::vector<std::string>{"a", "b"}));
  EXPECT_EQ(mixed.Result(), std::tuple("c", 7));
  EXPECT_TRUE(none.IsDone());
  EXPECT_TRUE(WhenAll(std::vector<Task<int>>()).IsDone());
}

TEST_F(CombineTest, OneFailureFailsAllAtOnceWhileTheOthersGoOn) {
  // `WhenAll` gets a copy of this task, so its result can still be asked for after the whole has
  // failed at 1 second.
  auto slow = Say("slow", 2);
  auto all = WhenAll(slow, FailAfter(1));
  Game.Run(1);
  EXPECT_THROW(all.Result(), InvalidOperation);
  Game.Run(1);
  EXPECT_EQ(slow.Result(), "slow");
}

TEST_F(CombineTest, TheFirstWinsAndAmongThoseThatAreOverTheFirstInTheList) {
  EXPECT_EQ(WhenAny(Delay(1), Task<int>::Done(1), Task<>::Done()).Result(), 1);

  auto slow = Say("slow", 2);
  int looks = 0;
  // The condition never holds, so the delay at place 2 wins; `looks` shows whether the condition
  // is still asked afterwards.
  auto any = WhenAny(slow, WaitUntil([&] { return ++looks < 0; }), Delay(1));
  Game.Run(1);
  EXPECT_EQ(any.Result(), 2);

  looks = 0;
  Game.Run(1);
  EXPECT_EQ(looks, 0) << "a pause that lost was not dropped";
  EXPECT_EQ(slow.Result(), "slow");
  EXPECT_EQ(WhenAny(std::vector{Say("x", 1), slow}).Result(), 1);
}

TEST_F(CombineTest, TweensCanBeAmongThem) {
  float height = 0;
  auto any = WhenAny(Delay(2), Tween::To(Game, [&] { return height; }, [&](float value) { height = value; }, 5, 1));
  Game.Run(1.1f);
  EXPECT_EQ(any.Result(), 1);
}

TEST_F(CombineTest, WhatTakesTooLongTimesOutInRealTime) {
  The<Clock>().SetTimeScale(0);
  // `Say` waits in game time, which stands still, while the limit counts in `TimeKind::Awake`.
  auto late = WithTimeout(Say("late", 1), 2);
  auto early = WithTimeout(Task<int>::Done(3), 2);
  Game.Run(2);
  EXPECT_THROW(late.Result(), TimeoutFailure);
  EXPECT_EQ(early.Result(), 3);
}

// Nobody hears an answer while the game is put away.
TEST_F(CombineTest, ALimitLeavesOutThePlayersAbsences) {
  auto answer = WithTimeout(Say("late", 1), 2), none = WithTimeout(Say("too late", 5), 2);
  // One long frame uses up neither the limits nor the delays; after it, 1 second beats the limit
  // of 2 and 5 seconds do not.
  Game.Frame(60);
  EXPECT_FALSE(answer.IsDone() || none.IsDone());
  Game.Run(2);
  EXPECT_EQ(answer.Result(), "late");
  EXPECT_THROW(none.Result(), TimeoutFailure);
}

TEST_F(CombineTest, ACancelledWaitEndsAtOnceAndOneWithoutASourceRunsOn) {
  CancellationSource source;
  // The source is passed as its `CancellationToken` base, a copy that shares the state, so
  // `Cancel()` reaches it.
  auto cancelled = Cancellable(Say("never", 1), source);
  auto free = Cancellable(Say("free", 1), CancellationToken());
  EXPECT_FALSE(source.IsCancelled());

  source.Cancel();
  source.Cancel();
  EXPECT_TRUE(source.IsCancelled());
  EXPECT_THROW(cancelled.Result(), OperationCancelled);
  // Even a finished task gives way, because the token is asked first.
  EXPECT_THROW(Cancellable(Task<>::Done(), source).Result(), OperationCancelled);

  Game.Run(1);
  EXPECT_EQ(free.Result(), "free");
}

}  // namespace engine
