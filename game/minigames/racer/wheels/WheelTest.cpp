/*
 * Checks what Wheel::Drawn derives from a stroke: the number of sharp corners, the bulge held in
 * NonLinearCoef, and the line itself, centred and scaled. The first test runs a table of strokes,
 * each with an exact corner count and a range for its bulge. The second pins down centre, scale
 * and lowest point with a straight line.
 */
#include "game/minigames/racer/wheels/Wheel.h"

#include <gmock/gmock.h>

#include "game/minigames/racer/wheels/Sketches.h"

namespace minigames::racer {

TEST(RacerWheel, ItsShapeSaysWhatItIsGoodFor) {
  struct Case {
    const char* Name;
    std::vector<Vec2> Stroke;
    int Corners;
    float LeastBulge, MostBulge;
  };
  const Case cases[] = {
      {"two points", {{0, 0}, {50, 0}}, 0, 0, 0},
      {"stick", StrokeThrough(std::array{Vec2(0, 0), Vec2(200, 10)}, 8.4f), 0, 0, 0.01f},
      {"elbow", {{0, 0}, {100, 0}, {100, 100}}, 1, 80, 90},
      // 120 degrees are still sharp, 121 are not.
      {"roof", {{0, 0}, {100, 58}, {200, 0}}, 1, 60, 75},
      {"flat roof", {{0, 0}, {100, 55}, {200, 0}}, 0, 60, 70},
      {"circle", StrokeOf(Sketch::Circle), 0, 100, 200},
      // The line comes back to where it began, so there is only that point to measure from.
      {"closed square", {{0, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}}, 3, 136, 137},
  };
  for (auto& [name, stroke, corners, least, most] : cases) {
    auto wheel = Wheel::Drawn(stroke);
    EXPECT_EQ(wheel.AmountOfSharpAngles, corners) << name;
    EXPECT_GE(wheel.NonLinearCoef, least) << name;
    EXPECT_LE(wheel.NonLinearCoef, most) << name;
  }
  for (auto spiky : {Sketch::Star, Sketch::Burr}) EXPECT_GE(Wheel::Drawn(StrokeOf(spiky)).AmountOfSharpAngles, 2);
}

TEST(RacerWheel, TurnsAboutTheMiddleOfItsLine) {
  auto wheel = Wheel::Drawn({{100, 500}, {200, 500}, {300, 500}});
  ASSERT_EQ(wheel.Line.size(), 3);
  // The middle point, x = 200, lands on the origin, and 100 units of the stroke become 0.6: -0.6,
  // 0 and 0.6.
  for (int i = 0; i < 3; ++i) EXPECT_LT(glm::distance(wheel.Line[size_t(i)], Vec2(0.6f * float(i - 1), 0)), 1e-5f) << i;
  EXPECT_NEAR(wheel.Lowest(), 0, 1e-6);
  // A quarter turn stands the line upright, so one end hangs 0.6 below the centre.
  EXPECT_NEAR(wheel.Lowest(std::numbers::pi_v<float> / 2), -0.6f, 1e-5);
  EXPECT_TRUE(Wheel::Drawn({{5, 5}}).IsEmpty());
}

}  // namespace minigames::racer
