/*
 * Checks tangents and nearest places on a path along three quarters of a circle, where the right
 * answers are known from the angle alone.
 */
#include "engine/math/Splines.h"

#include <gtest/gtest.h>

#include "engine/base/Ref.h"

namespace engine {

TEST(Splines, TangentsAndNearestPlacesAreThoseOfTheCircleThatAPathFollows) {
  std::vector<Vec3> knots;
  for (float degrees = 0; degrees <= 270; degrees += 5) knots.push_back(FromEuler({0, degrees, 0}) * Vec3(0, 0, 10));
  auto path = New<Path>(knots);

  for (float share : {0.1f, 0.337f, 0.5f, 0.9f}) {
    Quat turn = FromEuler({0, share * 270, 0});
    EXPECT_LT(glm::distance(TangentAt(*path, share), turn * Vec3(1, 0, 0)), 0.01f) << share;
    // Points inside, outside and above the circle still have their nearest place at the same
    // angle.
    for (float radius : {8.0f, 12.0f}) EXPECT_NEAR(NearestShare(*path, turn * Vec3(0, 1, radius)), share, 1e-3f);
  }
  // Shares outside 0 to 1 count as the ends.
  EXPECT_GT(TangentAt(*path, -1).x, 0.99f);
  EXPECT_GT(TangentAt(*path, 1).z, 0.99f);
  EXPECT_EQ(NearestShare(*path, {-2, 0, 10}), 0);
  EXPECT_EQ(NearestShare(*path, {-10, 0, 2}), 1);
  EXPECT_EQ(TangentAt(*New<Path>(std::vector{Vec3(1)}), 0.5f), Vec3(0));
}

}  // namespace engine
