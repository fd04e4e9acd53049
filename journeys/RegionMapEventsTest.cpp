#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapEvents, ANewcomerIsLedThroughTheMenuAndGoesOnThereAfterARestart) {
  Player player("new", {.IsRegionMap = true, .IsGuided = true});
  auto step = [&] { return player.Servers().State()["Onboarding"].value("OlderStep", ""); };
  auto show = [&](const char* target, const std::string& picture) {
    player.WaitFor(target);
    player.Wait(1s);
    player.Picture("region-map/" + picture);
  };
  auto readOn = [&](int page) {
    show("QuickOnboard/Next", fmt::format("hello-{}", page));
    player.Tap("QuickOnboard/Next");
  };
  WaitForTheRegionMap(player);
  readOn(0);
  readOn(1);
  player.Restart();
  WaitForTheRegionMap(player);
  for (int page = 0; page < 4; ++page) readOn(page);

  show("Pointers/MiniGames", "point-games");
  EXPECT_EQ(step(), "mini_games");
  player.Tap("MainMenu/Games/Face");
  show("Games/Match3", "games-after-lesson");
  EXPECT_NE(step(), "mini_games");
  player.Tap("CloseButton/Plate");

  show("Pointers/LevelUp", "point-level");
  player.Tap("MainMenu/User/Face");
  player.WaitFor("UserMenu/Track/Level");
  player.Tap("UserMenu/Close");
  show("InfoDialogue/Next", "terminal-hello");
  player.Tap("InfoDialogue/Next");
  show("Pointers/Terminal", "point-terminal");
  player.Tap("Pointers/Terminal/Target");
  show("DistrictHint/Primary", "terminal-hint");
  player.Tap("DistrictHint/Primary");
  show("District/Claim", "terminal-reward");
  player.Drag("Districts/Title", {0, -500});
  show("Pointers/Services", "point-services");
  player.Tap("MainMenu/Services/Face");
  show("Partners/Header/Close", "partners-after-lesson");
  player.Tap("Partners/Header/Close");

  player.Tap("MainMenu/Games/Face");
  show("InfoDialogue/Next", "more-games");
  player.Tap("InfoDialogue/Next");
  player.WaitUntil("all steps are done", [&] { return step() == "ONBOARDING_FINISHED"; });
  player.Tap("CloseButton/Plate");
  player.WaitFor("MainMenu/Games");
}

TEST(RegionMapEvents, LinksLeadToTheirScreensAndWaitWhileThePlayerIsBusy) {
  Player player("settler", {.IsRegionMap = true});
  player.Host().SendDeepLink("solvarn://game/userScreen");
  WaitForTheRegionMap(player);
  player.WaitFor("UserMenu/Close");
  player.Host().SendDeepLink("solvarn://game/miniGame/stack");
  player.Wait(2s);
  EXPECT_TRUE(player.SeesNow("UserMenu/Close"));
  player.Tap("UserMenu/Close");
  player.WaitFor("Games/Stack");
  player.Wait(1s);
  player.Picture("region-map/link-to-game");
  player.Tap("CloseButton/Plate");
  WaitForState(player, "main_screen_idle");
}

}  // namespace journeys
