/*
 * Checks what new keys hold, and how numbers and colours differ when a curve goes beyond 1.
 */
#include "game/core/animation/Keys.h"

namespace core {

TEST(Keys, ANewOneIsEvenAndEmpty) {
  FloatKeys keys;
  keys.Set(1, 10);
  EXPECT_EQ(keys.Count(), 2);
  // The default curve changes nothing, so a quarter of the way from 0 to 10 is 2.5.
  EXPECT_EQ(keys.Lerp(0, 1, 0.25f), 2.5f);
  EXPECT_THROW(keys.Get(2), std::out_of_range);
  EXPECT_THROW(keys.Lerp(-1, 1, 0), std::out_of_range);
}

TEST(Keys, OnlyColoursStayWithinTheirKeys) {
  Curve overshooting({{0, 0}, {1, 1.2f}});
  FloatKeys numbers;
  numbers.Set(0, 10);
  numbers.Set(1, 20);
  numbers.SetCurve(overshooting);
  // At time 1 the curve gives 1.2, hence 10 + 1.2 * 10 = 22; colours clamp the 1.2 to 1.
  EXPECT_FLOAT_EQ(numbers.Lerp(0, 1, 1), 22);

  ColorKeys colors;
  EXPECT_EQ(colors.Get(0), (Color{0, 0, 0, 0}));
  colors.Set(1, {1, 0.5f, 0, 1});
  colors.SetCurve(overshooting);
  EXPECT_EQ(colors.Lerp(0, 1, 1), colors.Get(1));
}

}  // namespace core
