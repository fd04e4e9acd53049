/*
 * Moves the town's camera as a player would and measures what it then looks at. The helpers
 * project screen points onto the ground through the main camera, so the tests compare world
 * positions and view depths. A pull is spread over frames and leaves the pointer pressed, so each
 * test lifts it itself, and what follows the release can be measured separately. The lamps are
 * read from a global drawing value while the time runs on in long frames.
 */
#include "engine/draw/PropertyValues.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"
#include "game/town/camera/CameraExtensions.h"
#include "journeys/player/Player.h"

namespace journeys {

namespace {

Vec3 GroundUnder(Vec2 point) { return town::CameraExtensions::GroundAt(*Camera::Main(), point); }
Vec2 MiddleOfScreen() { return Vec2(The<Screen>().Size()) / 2.0f; }
Vec3 LookedAt() { return GroundUnder(MiddleOfScreen()); }
float ViewDistance() { return Camera::Main()->DepthOf(LookedAt()); }

void ArriveInTown(Player& player) {
  player.WaitForTheGame();
  player.Wait(3s);
}

// Leaves the finger down.
void PullGround(Player& player, Vec2 from, Vec2 to, int frames) {
  player.Game().Press(from);
  // Counting from 1 makes the last step end exactly on the target: with 15 frames the fractions
  // are 1/15, 2/15 and so on up to 15/15.
  for (int frame = 1; frame <= frames; ++frame) player.Game().Move(glm::mix(from, to, float(frame) / float(frames)));
}

void TurnWheel(Player& player, float notches) {
  player.Game().Move(MiddleOfScreen());
  for (int frame = 0; frame < 20; ++frame) {
    The<Input>().Turn({0, notches / 20});
    player.Game().Frame();
  }
  player.Wait(2s);
}

}  // namespace

TEST(LookAround, TheGroundSticksToThePointerGlidesOnAndSpringsBackAtTheEdge) {
  Player player("mayor");
  ArriveInTown(player);

  Vec2 from{120, 300}, to{220, 420};
  Vec3 held = GroundUnder(from);
  PullGround(player, from, to, 15);
  EXPECT_LT(glm::distance(GroundUnder(to), held), 0.05f);
  player.Game().Release();
  player.Wait(2s);
  EXPECT_GT(glm::distance(GroundUnder(to), held), 3);

  for (int pull = 0; pull < 8; ++pull) {
    // The pull before has left the finger down, so it is lifted before the next press.
    player.Game().Release();
    PullGround(player, {187, 550}, {187, 150}, 10);
  }
  Vec3 pulledTo = LookedAt();
  player.Game().Release();
  player.Wait(2s);
  Vec3 edge = LookedAt();
  // While it was held, the view was more than 3 units farther from the origin than where it
  // settles.
  EXPECT_LT(glm::length(edge), glm::length(pulledTo) - 3);
  player.Wait(1s);
  EXPECT_LT(glm::distance(LookedAt(), edge), 0.01f);
  player.Picture("look-around/edge");
}

TEST(LookAround, TheWheelGoesFromAStreetCornerToTheWholeTownInAWideWindow) {
  Player player("mayor", {.Screen = {1280, 480}});
  ArriveInTown(player);

  TurnWheel(player, 20);
  EXPECT_NEAR(ViewDistance(), 120, 1);
  player.Picture("look-around/wide-near");
  TurnWheel(player, -20);
  EXPECT_NEAR(ViewDistance(), 380, 1);
  player.Picture("look-around/wide-far");
}

TEST(LookAround, LampsGlowAtDusk) {
  Player player("mayor");
  ArriveInTown(player);
  auto lamps = [] { return The<GlobalValues>().Numbers("_NightMultiplier")->x; };
  auto linger = [&](Seconds time) {
    constexpr Seconds LongFrame = 250ms;
    // 200s become 800 frames of 250ms.
    for (; time > 0s; time -= LongFrame) player.Game().Frame(LongFrame.count());
  };

  EXPECT_EQ(lamps(), 0);
  player.Picture("look-around/noon");
  linger(200s);
  EXPECT_GT(lamps(), 0.3f);
  player.Picture("look-around/sunset");
  linger(40s);
  EXPECT_EQ(lamps(), 1);
  player.Picture("look-around/night");
}

}  // namespace journeys
