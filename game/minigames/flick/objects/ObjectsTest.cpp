/*
 * Plays small scenes with the real objects and checks what becomes of the groceries in them. Each
 * test puts things into a level, lets the game run for a while, and then looks at places, speeds,
 * events and whether things still exist. Where a peak matters, it goes frame by frame, as the end
 * alone wouldn't show it.
 */
#include "game/minigames/flick/looks/BackPuckEye.h"
#include "game/minigames/flick/objects/InteractiveButton.h"
#include "game/minigames/flick/objects/MovingScenery.h"
#include "game/minigames/flick/objects/Wind.h"
#include "game/minigames/flick/test/FlickFixture.h"

namespace minigames::flick {

using FlickObjects = FlickFixture;
using testing::Gt;
using testing::Lt;

TEST_F(FlickObjects, TheBagPullsInWhatComesOverItsRimAndCollectsIt) {
  Put("Bag", {0, 2.6f});
  // Off the middle, so that it would land on the rim.
  auto food = PutFood({1, 7});
  int collected = 0, destroyed = 0;
  AddTo(Game, food->Collected().Subscribe([&] { ++collected; }));
  AddTo(Game, food->Destroyed().Subscribe([&] { ++destroyed; }));
  Game.Run(1);
  // To be collected is not to be destroyed: a grocery that ends in the bag must not count as a
  // loss.
  EXPECT_EQ(std::pair(collected, destroyed), std::pair(1, 0));
  EXPECT_FALSE(food);
}

TEST_F(FlickObjects, TheBagTurnsToWhatIsTouchedWithoutItsFaceSinkingIn) {
  constexpr float Eye = 0.5f;
  auto eye = Put("Bag", {-2.9f, 2.6f})->GetComponent<BackPuckEye>();
  // Where the face lies before it turns. Nothing of it may get behind this.
  float paper = eye->Face->Position().z;
  eye->SetNewTarget(&PutFood({3.5f, 3.42f})->GetTransform());
  Game.Run(1);
  Quat turned = eye->Face->Rotation();
  EXPECT_THAT((turned * Vec3(0, 0, 1)).x, Gt(0.1f));
  // Both sides are checked, as a turn brings one forward and the other back. If the face's z axis
  // leans 0.1 to the side, a point 0.5 from the middle sinks by about 0.05, so the whole face has
  // to come forward by more than that.
  for (float side : {-Eye, Eye}) EXPECT_THAT((eye->Face->Position() + turned * Vec3(side, 0, 0)).z, Gt(paper));
}

TEST_F(FlickObjects, ARoundGroceryShowsItsFaceAgainWhereverItRolls) {
  auto food = PutFood({3, 3.42f});
  Game.Run(0.3f);
  food->Physics()->Push({-40, 0});
  Game.Run(3);
  // Without this the next check would prove nothing, as a grocery that never rolled shows its face
  // anyway. Below 0.9 means a tilt of more than about 26 degrees.
  ASSERT_THAT(food->GetTransform().Up().y, Lt(0.9f)) << "It lies on its side";
  // The look stays within about 8 degrees of upright while the body is tilted.
  EXPECT_THAT(food->Look->Up().y, Gt(0.99f));
}

TEST_F(FlickObjects, ATrapDestroysOnceAndLeavingTheLevelIsNoLoss) {
  Put("Cactus", {0, 2.6f});
  auto trapped = PutFood({0.3f, 5}), other = PutFood({-3, 4});
  int destroyed = 0;
  for (auto& food : {trapped, other}) AddTo(Game, food->Destroyed().Subscribe([&] { ++destroyed; }));
  Game.Run(1);
  EXPECT_EQ(destroyed, 1);
  EXPECT_FALSE(trapped);
  // The other grocery goes with the level, but its Destroyed must stay silent, so the count
  // remains 1.
  Level->Destroy();
  Game.Run(0.1f);
  EXPECT_EQ(destroyed, 1);
}

TEST_F(FlickObjects, ATrapThatIsPleasedReachesNoFurther) {
  Put("Cactus", {0, 2.6f});
  // Close to the cactus but out of its reach. If the trigger grew along with the look when the ice
  // is destroyed, this one would be caught too.
  auto besideIt = PutFood({1.42f, 3.42f});
  auto ice = Put("Ice", {-0.3f, 5});
  Game.Run(1);
  EXPECT_FALSE(ice);
  EXPECT_TRUE(besideIt);
}

TEST_F(FlickObjects, JellyAndPopcornThrowWhatFallsOntoThem) {
  Put("Jelly", {3, 2.6f}, 10);
  auto bouncing = PutFood({3, 6});
  auto popcorn = Put("Popcorn", {-2, 2.6f});
  auto near = PutFood({-3.5f, 3.5f}), hitting = PutFood({-1.6f, 6});
  float highest = 0, farthest = 0;
  // Both are passing extremes, so each frame is looked at.
  for (int frame = 0; frame < 60; ++frame) {
    Game.Frame();
    highest = std::max(highest, PlaceOf(bouncing).y);
    farthest = std::min(farthest, PlaceOf(near).x);
  }
  // It was dropped from 6, so a mere rebound couldn't bring it above 9.
  EXPECT_THAT(highest, Gt(9));
  EXPECT_FALSE(popcorn) << "It bursts once";
  // It began at -3.5, to the left of the popcorn, and has to be thrown further left. The one that
  // hits it falls to the right of the middle and goes right.
  EXPECT_THAT(farthest, Lt(-3.7f));
  EXPECT_THAT(PlaceOf(hitting).x, Gt(-1.6f));
}

TEST_F(FlickObjects, TheFanBlowsNoHarderThanItCanAndUntilItIsSwitchedOff) {
  auto fan = Put("FanRight", {2, 2.6f});
  auto food = PutFood({1.2f, 4.1f});
  Game.Run(0.2f);
  // The lower bound shows that it blows at all, the upper one that the force stays limited close
  // to the fan.
  EXPECT_THAT(VelocityOf(food).x, testing::AllOf(Lt(-5), Gt(-60)));
  Game.Run(1);
  auto wind = fan->GetTransform().Find("Stream")->Owner().GetComponent<Wind>();
  wind->Disable();
  // A new grocery, as the first may still have the speed that the wind gave it.
  auto calm = PutFood({0, 4.1f});
  Game.Run(0.1f);
  EXPECT_NEAR(VelocityOf(calm).x, 0, 0.1f);
}

TEST_F(FlickObjects, HoneyHoldsAGroceryUntilItIsFlicked) {
  Put("Honey", {0, 8.3f});
  auto food = PutFood({0, 6}, "Toast");
  food->Physics()->Push({0, 120});
  Game.Run(1);
  // It hangs: without the honey it would have fallen below its start within the second.
  EXPECT_THAT(PlaceOf(food).y, Gt(6));
  food->Physics()->Push({100, 0});
  Game.Run(1);
  EXPECT_THAT(PlaceOf(food).y, Lt(4));
}

TEST_F(FlickObjects, HoneyLetsAGroceryGoThatIsFlickedAlongIt) {
  constexpr float Reach = 1.6f;
  Put("Honey", {0, 8.3f});
  for (auto* kind : {"Tomato", "Milk", "Toast", "Cheese"}) {
    // Both ways along the honey, flat, slightly upwards, and downwards. These are the flicks most
    // likely to touch it again on the way out.
    for (Vec2 way : {Vec2(80, 0), Vec2(-80, 0), Vec2(90, 40), Vec2(-90, 40), Vec2(150, 20), Vec2(-60, -60)}) {
      auto food = PutFood({0, 6}, kind);
      food->Physics()->Push({0, 120});
      Game.Run(0.6f);
      // It has to stick first, or the flick would prove nothing.
      ASSERT_THAT(PlaceOf(food).y, Gt(6));
      food->Physics()->Push(way);
      Game.Run(0.5f);
      // Adds the way to the side and the fall below 6. At (1, 5) that is 1 + 1 = 2, which is
      // enough; still hanging at (0.5, 7) it is only 0.5.
      EXPECT_THAT(std::abs(PlaceOf(food).x) + std::max(0.0f, 6 - PlaceOf(food).y), Gt(Reach)) << kind << way.x;
      // The honey has to be empty for the next flick.
      food->Owner().Destroy();
      Game.Run(0.1f);
    }
  }
}

TEST_F(FlickObjects, TheBeltCarriesAGroceryOverItsEnd) {
  Put("BeltRight", {1, 6});
  auto food = PutFood({2, 6.9f}), flicked = PutFood({0, 6.9f});
  Game.Run(0.4f);
  // From 2 to below 1.2 in 0.4 seconds, so the belt has to carry it at 2 units a second or more.
  EXPECT_THAT(PlaceOf(food).x, Lt(1.2f));
  EXPECT_THAT(PlaceOf(food).y, Gt(6.5f));
  flicked->Physics()->Push({-100, 200});
  Game.Run(0.1f);
  EXPECT_THAT(PlaceOf(flicked).y, Gt(8)) << "A flick frees it";
  Game.Run(1.1f);
  // After 1.6 seconds in all it is past the end and has dropped below the height of the belt.
  EXPECT_THAT(PlaceOf(food).x, Lt(-1.2f));
  EXPECT_THAT(PlaceOf(food).y, Lt(6));
}

TEST_F(FlickObjects, TheToasterHoldsAGroceryAndShootsItOutAgain) {
  Put("Toaster", {0, 2.6f});
  auto food = PutFood({0, 6}, "Toast");
  // Long enough to fall in and be held, but too short to be shot out.
  Game.Run(0.6f);
  EXPECT_TRUE(food->Physics()->IsHeld());
  Vec2 inside = PlaceOf(food);
  food->Physics()->Push({100, 100});
  Game.Run(0.05f);
  // Lower than before the flick, as it goes on sinking in spite of it.
  EXPECT_THAT(PlaceOf(food).y, Lt(inside.y)) << "It can't be flicked out";
  float highest = 0;
  for (int frame = 0; frame < 90; ++frame) {
    Game.Frame();
    highest = std::max(highest, PlaceOf(food).y);
  }
  EXPECT_THAT(highest, Gt(10));
}

TEST_F(FlickObjects, AButtonMovesThingsOnceHoweverOftenItIsPressed) {
  auto scales = Put("Scales", {0, 2.6f});
  auto gate = Put("Bar", {3, 10});
  auto move = scales->AddComponent<MoveEffect>();
  move->Target = &gate->GetTransform();
  move->MoveDirection = {0, 2, 0};
  // Takes the place of the effectors it came with, so that the gate's move is the only effect.
  scales->GetTransform().Find("Touch")->Owner().GetComponent<InteractiveButtonHandler>()->ButtonEffectors = {move};
  auto food = PutFood({0, 5}, "Toast");
  Game.Run(1);
  EXPECT_NEAR(gate->GetTransform().Position().y, 12, 0.01f);
  // Throws the grocery up so that it comes down on the button again. A second move would take the
  // gate to 14.
  food->Physics()->Push({0, 120});
  Game.Run(2);
  EXPECT_NEAR(gate->GetTransform().Position().y, 12, 0.01f);
}

TEST_F(FlickObjects, AShuttleGoesRoundBetweenItsPoints) {
  auto shelf = Put("Shelf2", {0, 6});
  auto shuttle = shelf->AddComponent<MoveBetweenPoints>();
  // Offsets from the shelf's start. At 4 units a second each way of 2 takes half a second, which
  // is when the two checks look.
  shuttle->Points = {{2, 0, 0}, {0, 0, 0}};
  shuttle->Speed = 4;
  Game.Run(0.5f);
  EXPECT_NEAR(shelf->GetTransform().Position().x, 2, 0.15f);
  Game.Run(0.5f);
  EXPECT_NEAR(shelf->GetTransform().Position().x, 0, 0.25f);
}

}  // namespace minigames::flick
