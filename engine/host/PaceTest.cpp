#include "engine/host/Pace.h"

#include <gtest/gtest.h>

namespace engine {

// Neither a hitch nor a player who sets the clock is a sleep.
TEST(Pace, AClosedLidCountsAsTimeInWhichNoFrameRan) {
  Pace pace({100, 500});
  struct {
    Pace::Clocks Now;
    float Seconds;
    bool HasSlept;
  } frames[] = {{{100.5, 500.5}, 0.5f, false}, {{108.5, 508.5}, 8, false}, {{109, 4109}, 3600.5f, true}};
  for (auto& [now, seconds, hasSlept] : frames) {
    auto step = pace.Next(now);
    EXPECT_FLOAT_EQ(step.Seconds, seconds);
    EXPECT_EQ(step.HasSlept, hasSlept);
  }
}

}  // namespace engine
