/*
 * Checks which window sizes get bars, and that pointer positions are counted from the picture's
 * lower left corner.
 */
#include "engine/draw/WindowShape.h"

#include <gtest/gtest.h>

namespace engine {

TEST(WindowShapes, OnlyWhatIsSlimmerThanAPhoneGetsBarsAndThePointerStillFindsThePicture) {
  // The last is exactly 9 to 21, the slimmest size without bars.
  for (IntVec2 size : {IntVec2(1280, 720), IntVec2(375, 812), IntVec2(360, 840)}) {
    EXPECT_EQ(WindowShape{size}.Picture(), size);
  }

  WindowShape slim{{300, 1400}};
  EXPECT_EQ(slim.Picture(), IntVec2(300, 700));
  // A quarter of 1400 from the bottom is 350, just the height of the lower bar.
  EXPECT_EQ(slim.ToPicture({0, 0.75f}), Vec2(0, 0));
  EXPECT_EQ(slim.ToPicture({1, 0.25f}), Vec2(300, 700));
}

}  // namespace engine
