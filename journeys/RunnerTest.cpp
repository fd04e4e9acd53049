#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/runner/bot/Pilot.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using minigames::runner::LevelDescription;
using minigames::runner::Pilot;

TEST(DeliveryRobot, BeginsAtItsPlaceOnTheMapAndBringsARewardHome) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {9, 0, -15});
  player.WaitFor("BubbleViewRobot");
  player.Picture("runner/place");
  player.Tap("[DeliveryRobot]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("runner/help");
  player.Tap("Help/Continue");
  player.WaitFor("TouchToStart/Finger");
  player.Wait(0.5s);
  player.Picture("runner/start");

  Pilot pilot(The<World>().Find<LevelDescription>());
  auto hold = [&pilot](void (Input::*touch)(int, Vec2)) {
    (The<Input>().*touch)(0, Vec2(The<Screen>().Size()) * Vec2(pilot.Steer(), 0.2f));
  };
  hold(&Input::Press);
  while (!player.SeesNow("WinScreen/Exit")) {
    player.Frame(1s / 40.0f);
    if (The<World>().Find<LevelDescription>()) hold(&Input::Move);
  }
  The<Input>().Release(0);
  player.Wait(1s);
  player.Picture("runner/won");
  int reward = std::stoi(player.Read("WinScreen/Reward/Won"));
  EXPECT_GT(reward, 0);
  player.Tap("WinScreen/Exit");
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + reward));
}

}  // namespace journeys
