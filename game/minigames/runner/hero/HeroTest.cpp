/*
 * Checks the robot's speed by level, its steering and its ride to the end of the road. The
 * steering tests place a finger, run frames and read the offset from the road's middle.
 */
#include "engine/frame/Clock.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

TEST(HeroStaticData, LaterLevelsAreATenthFasterUpToALimit) {
  HeroStaticData data{.IncreaseSpeed = true};
  EXPECT_FLOAT_EQ(data.CalculateActual(2.5f, 19), 3.75f);
  EXPECT_FLOAT_EQ(data.CalculateActual(2.5f, 20), 4.125f);
  // 200 steps go far past the limit of 5, which the global factor makes 7.5.
  EXPECT_FLOAT_EQ(data.CalculateActual(2.5f, 4000), 7.5f);
  data.LevelsToIncrease = 0;
  EXPECT_FLOAT_EQ(data.CalculateActual(2.5f, 40), 3.75f);
  EXPECT_FLOAT_EQ(HeroStaticData().CalculateActual(2.5f, 40), 3.75f);
}

TEST_F(TestLevel, TheRobotGoesToTheFingerAndNeverFurtherThanTheEdge) {
  Level->Hero->Movement->CanMove = true;
  Steer(1.4f);
  Game.Run(1);
  EXPECT_NEAR(Offset(), HorizontalMovementHero::HorizontalClamp, 0.01f);
  // Left of the screen counts as its left edge.
  Game.Move({-50, 100});
  Game.Run(1);
  EXPECT_NEAR(Offset(), -HorizontalMovementHero::HorizontalClamp, 0.01f);
  Game.Release();
  Level->Hero->Movement->CanMove = false;
  Steer(0.5f);
  Game.Run(1);
  EXPECT_LT(Offset(), -0.7f) << "Nobody steers after the line";
}

TEST_F(TestLevel, SteeringFeelsTheSameAtAnyFrameRate) {
  Level->Hero->Movement->CanMove = true;
  auto offsetAfter = [this](float frame) {
    Level->Hero->GetTransform().SetLocalPosition({0, 0, 0});
    // The bound lies just below 0.1, so that rounding in the sum adds no extra frame: 6 at 60 per
    // second, 12 at 120 and 3 at 30.
    for (float time = 0; time < 0.0999f; time += frame) Game.Frame(frame);
    return Offset();
  };
  Steer(1);
  float usual = offsetAfter(1.0f / 60);
  EXPECT_GT(usual, 0.6f);
  EXPECT_NEAR(offsetAfter(1.0f / 120), usual, 0.005f);
  EXPECT_NEAR(offsetAfter(1.0f / 30), usual, 0.005f);
}

TEST_F(TestLevel, TheRoadIsAsLongAsARunAndTheRobotStaysAtItsEnd) {
  auto& follower = *Level->Hero->Follower;
  float line = Level->Road->Path->Length() - LevelPiece::Length;
  // 3.75 is the base speed of 2.5 times the global 1.5.
  EXPECT_NEAR((line - follower.DistanceTravelled()) / 3.75f, 45, 1);
  // 240 units in 6 seconds, more than the road has left.
  follower.SetVelocity(40);
  Game.Run(6);
  EXPECT_FALSE(follower.IsMoving());
  EXPECT_NEAR(follower.DistanceTravelled(), Level->Road->Path->Length(), 0.01f);
  follower.SetVelocity(-1);
  EXPECT_EQ(follower.Velocity(), 0);
}

}  // namespace minigames::runner
