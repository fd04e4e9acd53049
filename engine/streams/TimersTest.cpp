/*
 * Plays frames through a `TestGame` and checks in which of them the streams of time tell
 * something, mostly by counting calls.
 */
#include "engine/streams/Timers.h"

#include "engine/scene/SceneObject.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct TimersTest : testing::Test {
  // Counts how often a stream tells something.
  std::function<void()> Count(int& calls) {
    // Holds a reference, so the counter must outlive the subscription.
    return [&calls] { ++calls; };
  }

  TestGame Game;
  int Calls = 0;
};

}  // namespace

TEST_F(TimersTest, ATimerTellsOnceWhenItsTimeHasCome) {
  AddTo(Game, Timer(1).Subscribe(Count(Calls)));
  Game.Run(0.9f);
  EXPECT_EQ(Calls, 0);
  Game.Run(0.1f);
  EXPECT_EQ(Calls, 1);
  Game.Run(3);
  EXPECT_EQ(Calls, 1);
}

TEST_F(TimersTest, GameTimeMayStandStillWhileRealTimeGoesOn) {
  int realCalls = 0;
  AddTo(Game, Timer(1).Subscribe(Count(Calls)));
  AddTo(Game, Timer(1, TimeKind::Real).Subscribe(Count(realCalls)));
  // Both timers have started, but game time now stays short of its due time while `Run` still
  // moves real time.
  The<Clock>().SetTimeScale(0);

  Game.Run(2);

  EXPECT_EQ(Calls, 0);
  EXPECT_EQ(realCalls, 1);
}

TEST_F(TimersTest, AnIntervalStartsAfterOnePeriodAndDoesNotCatchUp) {
  int delayed = 0;
  auto subscription = Interval(0.5, TimeKind::Real).Subscribe(Count(Calls));
  AddTo(Game, Interval(0, 10).Subscribe(Count(delayed)));
  Game.Run(2);
  EXPECT_EQ(Calls, 4);
  EXPECT_EQ(delayed, 1);

  Game.Frame(30);
  // Counted from the start, the long frame has told the tick due at 2.5 and set the next to 32.5.
  // Without that, the missed ones would follow one by one in frames like this.
  Game.Frame();
  EXPECT_EQ(Calls, 5);

  subscription->Dispose();
  Game.Run(1);
  EXPECT_EQ(Calls, 5);
}

TEST_F(TimersTest, AFrameTimerCountsFrames) {
  AddTo(Game, FrameTimer(2).Subscribe(Count(Calls)));
  Game.Frame();
  EXPECT_EQ(Calls, 0);
  Game.Frame();
  EXPECT_EQ(Calls, 1);
  Game.Frame();
  EXPECT_EQ(Calls, 1);
}

TEST_F(TimersTest, AValueIsWatchedUntilItsObjectIsDestroyed) {
  auto object = New<SceneObject>("a");
  std::string heard;
  bool isOver = false;
  auto names = EveryValueChanged(object, [](auto& object) { return object.Name(); });
  AddTo(Game, names.Subscribe([&](auto& name) { heard += name; }, [&] { isOver = true; }));
  EXPECT_EQ(heard, "a");

  Game.Frame();
  object->SetName("b");
  // `SetName` tells nothing by itself: the name is compared once a frame, and the frame after this
  // finds it unchanged.
  Game.Frame();
  Game.Frame();
  EXPECT_EQ(heard, "ab");

  object->DestroyNow();
  // The test still holds the object, but a `Ref` to a destroyed one tests as empty, which ends the
  // stream here.
  Game.Frame();
  EXPECT_TRUE(isOver);
}

TEST_F(TimersTest, ASlotHoldsOneSubscriptionAtATime) {
  int before = 0, tooLate = 0;
  auto slot = New<SerialDisposable>();
  slot->Set(EveryFrame().Subscribe(Count(before)));
  slot->Set(EveryFrame().Subscribe(Count(Calls)));
  Game.Frame();
  EXPECT_EQ(before, 0);
  EXPECT_EQ(Calls, 1);

  slot->Dispose();
  // The disposed slot ends this subscription within `Set`, before a frame can reach it.
  slot->Set(EveryFrame().Subscribe(Count(tooLate)));
  Game.Frame();
  EXPECT_EQ(Calls, 1);
  EXPECT_EQ(tooLate, 0);
}

}  // namespace engine
