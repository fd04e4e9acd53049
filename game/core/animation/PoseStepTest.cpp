/*
 * Checks that extreme times still give indices within the row.
 */
#include "game/core/animation/PoseStep.h"

namespace core {

TEST(PoseStep, NamesPosesThatExistWhateverTheTime) {
  // With four poses, NaN gives 0 and 0, minus infinity 0 and 1, and infinity 2 and 3.
  for (float time : {NAN, INFINITY, -INFINITY, 1e30f, 0.99999994f}) {
    auto step = PoseStep::At(time, 4);
    EXPECT_THAT((std::array{step.From, step.To}), testing::Each(testing::AnyOf(0, 1, 2, 3))) << time;
  }
}

}  // namespace core
