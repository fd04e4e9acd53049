#include "game/minigames/stack/bot/StackHand.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using minigames::stack::BlockType;
using minigames::stack::StackHand;

TEST(StackingGame, BeginsAtItsTowerOnTheMapAndLeadsHomeWithTheReward) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {15, 0, -9});
  player.WaitFor("BubbleViewTower");
  player.Picture("stack/place");
  player.Tap("[StackingTower]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("stack/help");
  player.Tap("Help/Continue");
  player.WaitFor("PressStart/Finger");
  player.Wait(0.5s);
  player.Picture("stack/start");
  StackHand hand([&player](float seconds) { player.Frame(Seconds(seconds)); });
  hand.Tap();
  for (int i = 0; i < 10; ++i) {
    hand.BuildUntil(BlockType::Normal);
    hand.DropAt(i == 2 ? 0.15f : 0);
    if (i == 3) player.Picture("stack/game");
  }
  player.Wait(0.4s);
  player.Picture("stack/won");

  // What is won already isn't lost by leaving.
  player.Tap("QuitButton/Content");
  EXPECT_EQ(player.Read("WinScreen/Reward/Won"), "10");
  player.Tap("WinScreen/Exit");
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + 10));
}

}  // namespace journeys
