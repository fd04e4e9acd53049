#include "game/minigames/stack/bot/StackHand.h"
#include "journeys/player/Arcade.h"

namespace journeys {

using minigames::stack::BlockType;
using minigames::stack::StackHand;

TEST(StackingGame, BeginsAtItsTowerOnTheMapAndLeadsHomeWithTheReward) {
  Player player("gamer");
  ArcadeVisit visit(player, {"stack", "StackingTower", "BubbleViewTower", "PressStart/Finger"});

  StackHand hand([&player](float seconds) { player.Frame(Seconds(seconds)); });
  hand.Tap();
  for (int i = 0; i < 10; ++i) {
    hand.BuildUntil(BlockType::Normal);
    hand.DropAt(i == 2 ? 0.15f : 0);
    if (i == 3) visit.Picture("game");
  }
  player.Wait(0.4s);
  visit.Picture("tower");

  // A tick is where the way out was, as the level is won.
  player.Tap("Done/Content");
  visit.BringTheRewardHome();
}

}  // namespace journeys
