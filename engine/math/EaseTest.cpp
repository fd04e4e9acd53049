/*
 * Checks eases and curves by their values at chosen times. Some eases are compared with known
 * numbers, and all of them are checked at and close to both ends. Curves are checked for their
 * slopes, their way through JSON, and the cases of one key or none.
 */
#include "engine/math/Ease.h"

#include "engine/data/Records.h"
#include "engine/math/Curve.h"

namespace engine {

TEST(Ease, RunsAsItsNameSays) {
  struct Case {
    Ease Name;
    float Quarter, Half, ThreeQuarters;
  };
  for (auto [ease, quarter, half, threeQuarters] : {
           // The values follow from the formulas: `InQuad` at 0.25 is 0.25² = 0.0625, and
           // `OutQuad` there is 1 - 0.75² = 0.4375.
           Case{Ease::Unset, 0.25f, 0.5f, 0.75f},
           Case{Ease::Linear, 0.25f, 0.5f, 0.75f},
           Case{Ease::InQuad, 0.0625f, 0.25f, 0.5625f},
           Case{Ease::OutQuad, 0.4375f, 0.75f, 0.9375f},
           Case{Ease::InOutQuad, 0.125f, 0.5f, 0.875f},
           Case{Ease::OutCubic, 0.578125f, 0.875f, 0.984375f},
           Case{Ease::InOutSine, 0.146447f, 0.5f, 0.853553f},
           Case{Ease::InQuint, 0.000977f, 0.03125f, 0.237305f},
           Case{Ease::OutCirc, 0.661438f, 0.866025f, 0.968246f},
           Case{Ease::OutBack, 0.817410f, 1.087698f, 1.064137f},
           Case{Ease::OutBounce, 0.472656f, 0.765625f, 0.972656f},
       }) {
    EXPECT_NEAR(Evaluate(ease, 0.25f), quarter, 1e-5) << int(ease);
    EXPECT_NEAR(Evaluate(ease, 0.5f), half, 1e-5) << int(ease);
    EXPECT_NEAR(Evaluate(ease, 0.75f), threeQuarters, 1e-5) << int(ease);
  }
}

TEST(Ease, AllStartAtNothingAndEndExactlyThere) {
  for (int i = 0; i <= int(Ease::InOutBounce); ++i) {
    Ease ease = Ease(i);
    EXPECT_EQ(Evaluate(ease, 0), 0) << i;
    // `Evaluate` answers for the ends without calling the shape, so only times just inside them
    // show whether the shape itself would jump.
    EXPECT_NEAR(Evaluate(ease, 0.0001f), 0, 0.02) << i;
    EXPECT_NEAR(Evaluate(ease, 0.9999f), 1, 0.02) << i;
    EXPECT_EQ(Evaluate(ease, 1), 1) << i;
  }
}

TEST(Ease, SwingsPastTheEndAsFarAsToldTo) {
  auto highest = [](Ease ease, float overshoot) {
    float highest = 0;
    // The peak of `OutBack` with the usual overshoot is near 0.58, and steps of 0.01 come close
    // enough to it for the tolerance below.
    for (float t = 0; t < 1; t += 0.01f) highest = std::max(highest, Evaluate(ease, t, overshoot));
    return highest;
  };
  EXPECT_NEAR(highest(Ease::OutBack, UsualOvershoot), 1.1, 0.001);
  EXPECT_NEAR(highest(Ease::OutBack, 0), 1, 0.001);
  EXPECT_GT(highest(Ease::OutElastic, 3), highest(Ease::OutElastic, UsualOvershoot));
}

TEST(Curve, IsStraightUntilKeysAreGiven) {
  Curve curve;
  // Both default keys get the slope 1, which makes the cubic between them a straight line.
  for (float t : {0.0f, 0.3f, 1.0f}) EXPECT_FLOAT_EQ(curve.At(t), t);
  EXPECT_EQ(curve.At(-1), 0);
  EXPECT_EQ(curve.At(2), 1);
}

TEST(Curve, PassesThroughItsKeysWithTheirSlopes) {
  Curve wave({{0, 0, 0, 0}, {0.5f, 2, 0, 0}, {1, 0, 0, 0}});
  // Halfway between two flat keys the curve is at the mean of their values, here 0 and 2.
  EXPECT_FLOAT_EQ(wave.At(0.25f), 1);
  EXPECT_FLOAT_EQ(wave.At(0.5f), 2);
  EXPECT_NEAR(wave.At(0.51f), 2, 0.01) << "flat at the key";

  Curve smooth({{0, 0}, {0.5f, 1.2f}, {1, 1}});
  EXPECT_FLOAT_EQ(smooth.At(0.5f), 1.2f);
  // The middle key's slope comes from its neighbours: (1 - 0) / (1 - 0) = 1, measured here over a
  // short stretch around it.
  EXPECT_NEAR((smooth.At(0.51f) - smooth.At(0.49f)) / 0.02f, 1, 0.02);
}

TEST(Curve, ReadsWhatADesignerWritesAndWhatItWroteItself) {
  auto curve = FromJson<Curve>(Json::parse("[[0, 0], [0.5, 1.2], [1, 1, 0, 0]]"));
  // Equality works only because the constructor has replaced the NaN slopes: NaN is not equal even
  // to itself.
  EXPECT_EQ(curve, Curve({{0, 0}, {0.5f, 1.2f}, {1, 1, 0, 0}}));
  EXPECT_EQ(FromJson<Curve>(ToJson(curve)), curve);
  // A key needs a value as well as a time.
  EXPECT_THROW(FromJson<Curve>(Json::parse("[[0, 0], [0.5]]")), BadData);
}

TEST(Curve, ManagesWithOneKeyOrNone) {
  EXPECT_EQ(Curve({{.Time = 0.5f, .Value = 3}}).At(0), 3);
  EXPECT_EQ(Curve(std::vector<Curve::Key>()).At(0.5f), 0);
}

}  // namespace engine
