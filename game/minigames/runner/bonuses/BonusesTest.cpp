/*
 * Checks the robot's powers in a loaded test level, from the pickup on the road to the icons in
 * the ring. Some tests put powers on the road and ride past them, others call `Distribute`
 * directly; the effects are read from the hero's components and by counting the indicator's
 * children.
 */
#include "engine/scene/World.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"
#include "game/minigames/runner/bonuses/BoxMultiplier.h"
#include "game/minigames/runner/bonuses/Shield.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

namespace {

int CountIcons() { return The<World>().FindNamed("Indicator")->GetTransform().ChildCount(); }

}  // namespace

TEST_F(TestLevel, PowersAreTakenOnlyByARobotThatRides) {
  auto power = Put("runner/double", 0);
  Game.Run(0.2f);
  EXPECT_TRUE(power);
  EXPECT_EQ(CountIcons(), 0);
  power->Destroy();
  Put("runner/double");
  Put("runner/burger", 3.5f);
  RidePast(5);
  EXPECT_EQ(CountIcons(), 1);
  EXPECT_EQ(Boxes(), 2) << "A meal fills two boxes now";
}

TEST_F(TestLevel, APowerLastsAnewWithEachPickup) {
  auto& powers = *Level->Hero->Bonuses;
  powers.Distribute(BonusType::BoxMultiplier);
  Game.Run(3);
  powers.Distribute(BonusType::BoxMultiplier);
  Game.Run(3);
  // At 6 s the power is 3 s old since its renewal, and at 8.1 s it is 5.1 s old. Without the
  // renewal it would have run out before this first check.
  EXPECT_EQ(Level->Hero->BoxMultiplier->Multiplier(), 2);
  EXPECT_EQ(CountIcons(), 1);
  Game.Run(2.1f);
  EXPECT_EQ(Level->Hero->BoxMultiplier->Multiplier(), 1);
  EXPECT_EQ(CountIcons(), 0);
}

TEST_F(TestLevel, SpeedIsAddedOnceAndTakenBack) {
  auto& follower = *Level->Hero->Follower;
  follower.StartMoving(2);
  Level->Hero->Bonuses->Distribute(BonusType::SpeedBonus);
  Level->Hero->Bonuses->Distribute(BonusType::SpeedBonus);
  // 2 + 1.5: the second pickup only restarts the time. Adding twice would give 5.
  EXPECT_FLOAT_EQ(follower.Velocity(), 3.5f);
  Game.Run(3.1f);
  EXPECT_FLOAT_EQ(follower.Velocity(), 2);
  EXPECT_EQ(CountIcons(), 0);
}

TEST_F(TestLevel, EachShieldTakesAllHitsOfOneTrap) {
  auto& shield = *Level->Hero->Shield;
  for (int i = 0; i < 2; ++i) Level->Hero->Bonuses->Distribute(BonusType::Shield);
  auto first = New<SceneObject>(), second = New<SceneObject>(), third = New<SceneObject>();
  EXPECT_EQ(CountIcons(), 2);
  EXPECT_TRUE(shield.IsActivate(first->GetTransform()));
  // The same trap again costs no second shield.
  EXPECT_TRUE(shield.IsActivate(first->GetTransform()));
  Game.Frame();
  EXPECT_EQ(CountIcons(), 1);
  EXPECT_TRUE(shield.IsActivate(second->GetTransform()));
  EXPECT_FALSE(shield.IsActivate(third->GetTransform()));
}

TEST_F(TestLevel, AMagnetBringsWhatIsOutOfReach) {
  auto passed = Put("runner/burger", 2, 1.2f);
  RidePast();
  EXPECT_EQ(Boxes(), 0);
  // What was missed must not be pulled in later and counted along with the new meal.
  passed->Destroy();
  Level->Hero->Bonuses->Distribute(BonusType::Magnet);
  Put("runner/burger", 2, 1.2f);
  RidePast();
  EXPECT_EQ(Boxes(), 1);
}

}  // namespace minigames::runner
