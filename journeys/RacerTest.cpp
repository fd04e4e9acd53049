#include "engine/scene/World.h"
#include "game/minigames/racer/bot/RacerFinger.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using namespace minigames::racer;

TEST(RacerJourney, BeginsAtItsCarOnTheMapAndBringsARewardHome) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {-6.9f, 0, -15});
  player.WaitFor("BubbleViewRace");
  player.Picture("racer/place");
  player.Tap("[RaceCar]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("racer/help");
  player.Tap("Help/Continue");
  player.WaitFor("DrawToStart/Words");
  player.Wait(0.8s);
  player.Picture("racer/start");

  auto finger = New<RacerFinger>(The<World>().Find<LevelDescription>());
  for (int frame = 0; !player.SeesNow("WinScreen/Exit"); ++frame) {
    finger->Move();
    player.Frame(1s / 40.0f);
    if (frame % 400 == 120) player.Picture(fmt::format("racer/race{}", frame / 400));
  }
  finger->Dispose();
  player.Wait(1s);
  player.Picture("racer/won");
  int reward = std::stoi(player.Read("WinScreen/Reward/Won"));
  EXPECT_GT(reward, 0);
  player.Tap("WinScreen/Exit");
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + reward));
}

}  // namespace journeys
