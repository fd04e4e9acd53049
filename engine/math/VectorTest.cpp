/*
 * Checks rotations by what they do to vectors, and the conversion to int at its limits.
 */
#include "engine/math/Vector.h"

namespace engine {

TEST(Vector, AnglesSurviveTheWayThroughARotation) {
  for (Vec3 angles : {Vec3(0, 0, 0), Vec3(30, 40, 50), Vec3(330, 200, 10), Vec3(90, 35, 0), Vec3(45, 0, 359)}) {
    Vec3 back = ToEuler(FromEuler(angles));
    // Different angles can mean the same rotation, so the turned vectors are compared, not the
    // angles.
    Vec3 a = FromEuler(angles) * Vec3(1, 2, 3), b = FromEuler(back) * Vec3(1, 2, 3);
    EXPECT_NEAR(glm::distance(a, b), 0, 1e-3) << angles.x << ' ' << angles.y << ' ' << angles.z;
  }
  Vec3 turned = FromEuler({0, 90, 0}) * Vec3(1, 2, 3);
  EXPECT_NEAR(glm::distance(turned, Vec3(3, 2, -1)), 0, 1e-5);
}

TEST(Vector, LooksAlongAnyDirection) {
  // Straight up and down are parallel to the default `up` and need the fallback.
  for (Vec3 to : {Vec3(1, 0, 0), Vec3(0, 1, 0), Vec3(0, -1, 0), Vec3(1, 2, -3)}) {
    EXPECT_NEAR(glm::distance(LookRotation(to) * Vec3(0, 0, 1), glm::normalize(to)), 0, 1e-4);
  }
}

TEST(ToInt, TakesAnyFloat) {
  EXPECT_EQ(ToInt(-2.9f), -2);
  EXPECT_EQ(ToInt(1e30f), std::numeric_limits<int>::max());
  EXPECT_EQ(ToInt(-INFINITY), std::numeric_limits<int>::min());
  EXPECT_EQ(ToInt(NAN), 0);
}

}  // namespace engine
