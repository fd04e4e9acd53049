/*
 * Steps frames by hand and checks the order of callbacks, what happens when they fail, join or
 * leave during a frame, and how game time and fixed steps follow the clock. The callbacks leave
 * their traces in local variables, which the tests compare after the frames.
 */
#include "engine/frame/FrameLoop.h"

#include "engine/frame/Clock.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// `Game` has to come first, since members are made in this order and the two references need its
// modules.
struct FrameLoopTest : testing::Test {
  TestGame Game;
  FrameLoop& Frames = The<FrameLoop>();
  Clock& Time = The<Clock>();
};

}  // namespace

TEST_F(FrameLoopTest, RunsThePhasesInOrderAndTheirCallbacksAsTheyCame) {
  std::string diary;
  // Added out of order on purpose. Only 'b' and 'c' share a phase, so they alone show the order
  // within one.
  Frames.Always(FramePhase::CleanUp, [&] { diary += 'e'; });
  Frames.Always(FramePhase::Update, [&] { diary += 'b'; });
  Frames.Always(FramePhase::LateUpdate, [&] { diary += 'd'; });
  Frames.Always(FramePhase::Update, [&] { diary += 'c'; });
  Frames.Always(FramePhase::Input, [&] { diary += 'a'; });

  Game.Frame();

  EXPECT_EQ(diary, "abcde");
}

TEST_F(FrameLoopTest, AFailingCallbackStopsNobodyElse) {
  Game.ExpectError("broken on purpose");
  int calls = 0;
  Frames.Always(FramePhase::Update, [] { throw std::runtime_error("broken on purpose"); });
  Frames.Always(FramePhase::Update, [&] { ++calls; });

  Game.Frame();
  Game.Frame();

  EXPECT_EQ(calls, 2);
}

TEST_F(FrameLoopTest, WhoJoinsDuringAFrameStartsWithTheNextAndWhoLeavesIsNotCalledAgain) {
  int late = 0, leaver = 0;
  Ref<Listening> leaving;
  auto join = Frames.On(FramePhase::Update, [&] {
    Frames.Always(FramePhase::Update, [&] { ++late; });
    // `leaving` was added after `join`, so it is gone before its turn in this same frame and is
    // never called.
    leaving->Dispose();
  });
  leaving = Frames.On(FramePhase::Update, [&] { ++leaver; });

  Game.Frame();
  EXPECT_EQ(late, 0);
  EXPECT_EQ(leaver, 0);

  join->Dispose();
  Game.Frame();
  // The callback that was added in the first frame runs for the first time in the second.
  EXPECT_EQ(late, 1);
}

TEST_F(FrameLoopTest, ACallbackMayLeaveWhileItRuns) {
  auto kept = std::make_shared<int>(7);
  std::weak_ptr<int> watched = kept;
  Ref<Listening> self;
  int seen = 0;
  // The pointer moves into the callback, which is then its only owner, so `watched` tells when the
  // callback itself is destroyed.
  self = Frames.On(FramePhase::Update, [&, kept = std::move(kept)] {
    self->Dispose();
    // Reads the capture after `Dispose`: it must live until the call is over.
    seen = *kept;
  });

  Game.Frame();

  EXPECT_EQ(seen, 7);
  EXPECT_TRUE(watched.expired());
}

TEST_F(FrameLoopTest, GameTimeAndFixedStepsFollowTheScale) {
  int fixed = 0;
  Frames.Always(FramePhase::FixedUpdate, [&] { ++fixed; });

  Game.Run(1);
  // One second holds 50 steps of 0.02; adding up frame times may shift one over the edge.
  EXPECT_NEAR(fixed, 50, 1);

  Time.SetTimeScale(0);
  int before = fixed;
  Game.Run(1);

  EXPECT_EQ(fixed, before);
  // Game time stood still in the second run, while real time has both seconds.
  EXPECT_NEAR(Time.Time(), 1, 0.001);
  EXPECT_NEAR(Time.RealTime(), 2, 0.001);
}

TEST_F(FrameLoopTest, ALongHitchIsNotMadeUpFor) {
  Game.Frame(20);
  // Of the 20 seconds game time takes only a third of one, and real time takes them all.
  EXPECT_FLOAT_EQ(Time.DeltaTime(), Clock::LongestFrame);
  EXPECT_FLOAT_EQ(Time.RealDeltaTime(), 20);
}

}  // namespace engine
