/*
 * Checks that work on the pool hands its result or exception back to the main thread, in a fixed
 * order, and that begun work is finished before the game is gone. `Await` runs frames in the
 * meantime, since a coroutine goes on through what the pool posts to the main thread.
 */
#include "engine/tasks/ThreadPool.h"

#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Other threads take their own time; the frames go on until they are done.
template <class T>
T Await(TestGame& game, const Task<T>& task) {
  while (!task.IsDone()) {
    game.Frame();
    std::this_thread::yield();
  }
  return task.Result();
}

}  // namespace

TEST(ThreadPoolTest, RunsOnAnotherThreadAndComesBackToTheMainOne) {
  TestGame game;
  auto there = RunOnPool([] { return std::this_thread::get_id(); }).Begin();
  auto here = [](Task<std::thread::id> there) -> Task<std::thread::id> {
    co_await there;
    co_return std::this_thread::get_id();
  }(there);

  EXPECT_EQ(Await(game, here), std::this_thread::get_id());
  EXPECT_NE(there.Result(), std::this_thread::get_id());
}

TEST(ThreadPoolTest, WhatEndsWithinOneFrameGoesOnInTheOrderInWhichItBegan) {
  TestGame game;
  std::vector<int> order;
  // The longer sleep begins first and takes ticket 0, the other ticket 1. When both are done, the
  // first post to run resumes the lowest ticket, whoever sent it, so 30 comes before 0.
  for (int milliseconds : {30, 0}) {
    [](int milliseconds, std::vector<int>* order) -> Task<> {
      co_await RunOnPool([=] { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); });
      order->push_back(milliseconds);
    }(milliseconds, &order);
  }
  game.Frame();
  EXPECT_EQ(order, (std::vector{30, 0}));
}

TEST(ThreadPoolTest, HandsFailuresBack) {
  TestGame game;
  EXPECT_THROW(Await(game, RunOnPool([] { throw std::runtime_error("broken on purpose"); }).Begin()),
               std::runtime_error);
}

TEST(ThreadPoolTest, AGameThatEndsWaitsForWorkThatHasBegunAndGoesOnWithNothing) {
  // These outlive the block, as the function on the pool refers to them until the end of the game
  // has joined the threads. The loop at the end of the block lets the function begin first, for
  // stopping the pool drops work that hasn't.
  std::atomic<bool> begun = false, ended = false;
  bool wentOn = false;
  {
    TestGame game;
    auto work = RunOnPool([&] {
                  begun = true;
                  std::this_thread::yield();
                  ended = true;
                }).Begin();
    [](Task<> work, bool* wentOn) -> Task<> {
      co_await work;
      *wentOn = true;
    }(work, &wentOn);
    while (!begun) std::this_thread::yield();
  }
  EXPECT_TRUE(ended);
  EXPECT_FALSE(wentOn);
}

}  // namespace engine
