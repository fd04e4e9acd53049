/*
 * Checks in which frame, and in which order within it, the different waits end. `Note` appends a
 * sign to `Diary` once its pause is over, so the text can be compared with the expected sequence
 * after frames of known number or length.
 */
#include "engine/tasks/Waits.h"

#include "engine/tasks/Task.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct WaitsTest : testing::Test {
  TestGame Game;
  std::string Diary;

  // The fixture has virtual functions and so passes as the object of a coroutine, but it is no
  // `Object`: nothing keeps it for the coroutine's sake.
  template <class Pause>
  Task<> Note(Pause pause, char sign) {
    co_await pause;
    Diary += sign;
  }
};

}  // namespace

TEST_F(WaitsTest, AYieldEndsInTheSameFrameWhenItsPhaseIsStillToCome) {
  auto& frames = The<FrameLoop>();
  frames.Always(FramePhase::Update, [&] { Note(Yield(), 'y'); });
  frames.Always(FramePhase::Tweens, [&] { Diary += 't'; });
  // By now `Waits` has run, so 'n' stands in line for the next frame, ahead of that frame's 'y'.
  frames.Always(FramePhase::LateUpdate, [&] { Note(Yield(), 'n'); });
  Game.Frame();
  EXPECT_EQ(Diary, "yt");
  Game.Frame();
  EXPECT_EQ(Diary, "ytnyt");
}

TEST_F(WaitsTest, WhoWaitsForAPhaseGoesOnAfterItsOtherCallbacks) {
  auto& frames = The<FrameLoop>();
  Note(Yield(FramePhase::LateUpdate), '1');
  Game.Frame();
  frames.Always(FramePhase::LateUpdate, [&] { Diary += 'l'; });
  Note(Yield(FramePhase::EndOfFrame), '3');
  // The room stopped listening after '1'. It follows the phase anew here, behind the callback that
  // writes 'l'.
  Note(Yield(FramePhase::LateUpdate), '2');
  Game.Frame();
  EXPECT_EQ(Diary, "1l23");
}

TEST_F(WaitsTest, FramesAreCountedStrictly) {
  Note(DelayFrames(0), '0');
  EXPECT_EQ(Diary, "0");
  auto start = The<FrameLoop>().On(FramePhase::Update, [&] {
    Note(DelayFrames(1), '1');
    Note(DelayFrames(2), '2');
  });
  Game.Frame();
  start->Dispose();
  EXPECT_EQ(Diary, "0");
  Game.Frame();
  EXPECT_EQ(Diary, "01");
  Game.Frame();
  EXPECT_EQ(Diary, "012");
}

TEST_F(WaitsTest, DelaysEndInTheOrderInWhichTheyFellDue) {
  Note(Delay(0.9f), '3');
  Note(Delay(0.5f), '1');
  Note(Delay(0.5f, TimeKind::Real), '2');
  Note(Delay(2), '4');
  Game.Frame(0.3f);
  EXPECT_EQ(Diary, "");
  // Both halves of a second are over at 0.6, '3' follows by 1.2, and 2 seconds are never reached.
  for (int i = 0; i < 3; ++i) Game.Frame(0.3f);
  EXPECT_EQ(Diary, "123");
}

TEST_F(WaitsTest, GameSecondsStandStillWithTheGame) {
  The<Clock>().SetTimeScale(0);
  Note(Delay(1), 'g');
  Note(Delay(1, TimeKind::Real), 'r');
  Game.Run(2);
  EXPECT_EQ(Diary, "r");
  The<Clock>().SetTimeScale(2);
  // Half a real second at double speed is the one game second that 'g' waits for.
  Game.Run(0.5f);
  EXPECT_EQ(Diary, "rg");
}

TEST_F(WaitsTest, AConditionIsLookedAtAtOnceAndThenInEachFrame) {
  int looks = 0;
  auto task = Note(WaitUntil([&] { return ++looks == 3; }), 'c');
  // The first look is that of `await_ready`; the second and third come with the next two frames.
  EXPECT_EQ(looks, 1);
  Game.Frame();
  EXPECT_EQ(Diary, "");
  Game.Frame();
  EXPECT_EQ(Diary, "c");
  Game.Frame();
  EXPECT_EQ(looks, 3);

  looks = 0;
  // The second look throws inside the frame. `co_await` throws it again in `Note`, which therefore
  // writes no 'f'.
  auto failing = Note(WaitUntil([&] { return ++looks == 2 ? throw std::runtime_error("on purpose") : false; }), 'f');
  Game.Frame();
  EXPECT_THROW(failing.Result(), std::runtime_error);
  EXPECT_EQ(Diary, "c");
}

}  // namespace engine
