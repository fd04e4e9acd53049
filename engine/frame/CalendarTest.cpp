/*
 * Checks that the calendar goes by the frames in a test game and by the system's clock in a bare
 * `Runtime`, and that local time is converted both ways.
 */
#include "engine/frame/Calendar.h"

#include "engine/frame/Clock.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(Calendar, GoesWithTheFramesAlsoInAPauseAndAfterARestart) {
  using namespace std::chrono_literals;
  TestGame game;
  auto start = The<Calendar>().UtcNow();
  // Stops game time only; the calendar goes by real time.
  The<Clock>().SetTimeScale(0);
  game.Run(90);
  EXPECT_EQ(The<Calendar>().UtcNow(), start + 90s);

  The<Calendar>().Jump(48h);
  // The jump moved the calendar but not the clock that timers use.
  EXPECT_NEAR(The<Clock>().RealTime(), 90, 0.001);
  game.Restart();
  game.Run(1);
  // 90 seconds before the restart and 1 after it; the jump outlasts it too.
  EXPECT_EQ(The<Calendar>().UtcNow(), start + 48h + 91s);
}

TEST(Calendar, TheLocalDayBeginsByThePlayersZone) {
  using namespace std::chrono;
  TestGame game;
  auto& calendar = The<Calendar>();
  calendar.FollowFrames(sys_days(2025y / 12 / 31) + 20h);
  calendar.SetUtcOffset(5h + 30min);

  // 20:00 and 5:30 make 25:30, which is 1:30 on the next day.
  EXPECT_EQ(calendar.LocalNow(), local_days(2026y / 1 / 1) + 1h + 30min);
  // Local midnight less 5:30 is 18:30 on the day before.
  EXPECT_EQ(calendar.ToUtc(local_days(2026y / 1 / 1)), sys_days(2025y / 12 / 31) + 18h + 30min);
}

TEST(Calendar, IsTheSystemsUnlessToldOtherwise) {
  Runtime runtime;
  auto ahead = The<Calendar>().UtcNow() - std::chrono::system_clock::now();
  EXPECT_LT(std::chrono::abs(ahead), std::chrono::minutes(1));
}

}  // namespace engine
