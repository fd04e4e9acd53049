#include "engine/scene/World.h"
#include "game/minigames/hatch/bot/Searcher.h"
#include "game/minigames/hatch/levels/LevelDescription.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using minigames::hatch::LevelDescription;
using minigames::hatch::Searcher;

TEST(HatchJourney, BeginsAtTheHatchOnTheMapAndPaysForPairs) {
  Player player("gamer");
  // The prepared one is before the last levels, which take a while.
  player.Servers().Change({{"ArcadeGames", {{"Progress", {{"movaro", {{"Level", 3}}}}}}}});
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {15, 0, 5.9f});
  player.WaitFor("BubbleViewPairs");
  player.Picture("hatch/place");
  player.Tap("[ToyHatch]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("hatch/help");
  player.Tap("Help/Continue");
  player.WaitFor("QuitButton/Content");
  player.Wait(1.5s);
  player.Picture("hatch/start");

  EXPECT_TRUE(Searcher(*The<World>().Find<LevelDescription>()).Play([&player] { player.Frame(1s / 40.0f); }));
  player.Wait(1.6s);
  player.Picture("hatch/pack");
  player.WaitFor("WinScreen/Exit");
  player.Picture("hatch/won");
  player.Tap("WinScreen/Exit");
  WaitForTheTown(player);
  EXPECT_GT(Owned(player, "Coins"), coins);
}

}  // namespace journeys
