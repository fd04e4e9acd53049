/*
 * Plays the runner with a bot from its place on the map to the reward. Pilot gives the sideways
 * position as a share of the screen, and hold turns it into a touch, pressing once and moving from
 * then on.
 */
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/runner/bot/Pilot.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "journeys/player/Arcade.h"

namespace journeys {

TEST(DeliveryRobot, BeginsAtItsPlaceOnTheMapAndBringsARewardHome) {
  using namespace minigames::runner;
  Player player("gamer");
  ArcadeVisit visit(player, {"runner", "DeliveryRobot", "BubbleViewRobot", "TouchToStart/Finger"});

  Pilot pilot(The<World>().Find<LevelDescription>());
  auto hold = [&pilot](void (Input::*touch)(int, Vec2)) {
    (The<Input>().*touch)(0, Vec2(The<Screen>().Size()) * Vec2(pilot.Steer(), 0.2f));
  };
  hold(&Input::Press);
  while (!player.SeesNow("WinScreen/Exit")) {
    player.Frame(1s / 40.0f);
    // Steers only while a level is in the world.
    if (The<World>().Find<LevelDescription>()) hold(&Input::Move);
  }
  The<Input>().Release(0);
  visit.BringTheRewardHome();
}

}  // namespace journeys
