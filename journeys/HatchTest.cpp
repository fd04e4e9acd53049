#include "engine/scene/World.h"
#include "game/minigames/hatch/bot/Searcher.h"
#include "game/minigames/hatch/levels/LevelDescription.h"
#include "journeys/player/Arcade.h"

namespace journeys {

TEST(HatchJourney, BeginsAtTheHatchOnTheMapAndPaysForPairs) {
  using namespace minigames::hatch;
  Player player("gamer");
  // The prepared one is before the last levels, which take a while.
  player.Servers().Change({{"ArcadeGames", {{"Progress", {{"movaro", {{"Level", 3}}}}}}}});
  ArcadeVisit visit(player, {"hatch", "ToyHatch", "BubbleViewPairs", "QuitButton/Content"});

  EXPECT_TRUE(Searcher(*The<World>().Find<LevelDescription>()).Play([&player] { player.Frame(1s / 40.0f); }));
  player.Wait(1.6s);
  visit.Picture("pack");
  visit.BringTheRewardHome();
}

}  // namespace journeys
