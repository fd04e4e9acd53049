#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapEvents, ANewcomerIsLedToTheGamesAndGoesOnThereAfterARestart) {
  Player player("new", {.IsRegionMap = true, .IsGuided = true});
  auto step = [&] { return player.Servers().State()["Onboarding"].value("OlderStep", ""); };
  auto next = [&](const char* picture) {
    player.WaitFor("InfoDialogue/Next");
    player.Wait(1s);
    player.Picture(std::string("region-map/") + picture);
    player.Tap("InfoDialogue/Next");
  };
  WaitForTheRegionMap(player);
  next("hello");
  next("hello-2");
  player.Restart();
  WaitForTheRegionMap(player);
  for (int page = 0; page < 3; ++page) next("hello-3");

  player.WaitFor("Pointers/MiniGames");
  player.Wait(1s);
  player.Picture("region-map/point-games");
  EXPECT_EQ(step(), "mini_games");
  player.Tap("MainMenu/Games/Face");
  player.WaitFor("Games/Match3");
  player.Wait(1s);
  player.Picture("region-map/games-after-lesson");
  EXPECT_EQ(step(), "user_first_level_up");
  player.Tap("CloseButton/Plate");
  player.WaitFor("MainMenu/Games");
}

}  // namespace journeys
