/*
 * Leads guided and settled players through the lessons and links that come to them on the region
 * map. Progress lives with the servers as OlderStep, so a test can start at a chosen point by
 * changing that state before the town loads, and reloads stand for later visits. Restarts in the
 * middle check that an untapped lesson is shown again. Lessons come one after another, so the taps
 * must keep the order in which they appear.
 */
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// Reads what is there at leisure.
void Show(Player& player, const char* target, const std::string& picture) {
  player.WaitFor(target);
  player.Wait(1s);
  player.Picture("region-map/" + picture);
}

// Ends the game in the middle of a lesson, which begins anew.
void QuitAt(Player& player, const char* target, const std::string& picture) {
  Show(player, target, picture);
  // The target is left untapped, so the step isn't done, and the same target must show up again
  // after the restart.
  player.Restart();
  WaitForTheRegionMap(player);
  player.WaitFor(target);
}

}  // namespace

TEST(RegionMapEvents, ANewcomerPlaysAfterTwoTapsAndLearnsTheRestFromVisitToVisit) {
  Player player("new", {.IsRegionMap = true, .IsGuided = true});
  // Asks the servers afresh at each call; where OlderStep is missing, it reads as empty.
  auto step = [&] { return player.Servers().State()["Onboarding"].value("OlderStep", ""); };
  // The pause gives a further lesson time to come up and hide the menu, so a call takes three
  // seconds or more even when nothing is in the way.
  auto isFree = [&] {
    WaitForState(player, "main_screen_idle");
    player.Wait(3s);
    return player.SeesNow("MainMenu/Games/Face") && player.SeesNow("MainMenu/User/Face");
  };
  WaitForTheRegionMap(player);
  Show(player, "InfoDialogue/Next", "welcome");
  // Taken before the terminal's lesson, to be compared with the camera's place once that lesson is
  // over.
  Vec3 view = Camera::Main()->GetTransform().Position();
  player.Tap("InfoDialogue/Next");
  QuitAt(player, "Pointers/MiniGames", "point-games");
  EXPECT_EQ(step(), "");
  // The first report of this step fails, and the games must open regardless. The step reaches the
  // servers by a later attempt, hence the wait for "districts" below.
  player.Servers().Break({.Route = "v2/onboarding/steps/*", .Times = 1});
  player.Tap("MainMenu/Games/Face");
  Show(player, "Games/Merge", "games-after-lesson");
  EXPECT_FALSE(player.SeesNow("Games/Match3")) << "There is one thing to do";
  player.WaitUntil("the backend has heard of it, though not at once", [&] { return step() == "districts"; });
  player.Tap("CloseButton/Plate");

  // Until this one, the great machine in the middle can't be tapped.
  QuitAt(player, "Pointers/Terminal", "point-terminal");
  player.Tap("Pointers/Terminal/Target");
  Show(player, "DistrictHint/Primary", "terminal-hint");
  player.Tap("DistrictHint/Primary");
  Show(player, "District/Claim", "terminal-reward");
  player.Tap("Districts/Header/Close");
  EXPECT_TRUE(isFree());
  EXPECT_LT(glm::distance(Camera::Main()->GetTransform().Position(), view), 1) << "Not at the shore, where the machine is";

  ReloadTheRegionMap(player);
  Show(player, "QuickOnboard/Next", "hello-0");
  player.Tap("QuickOnboard/Next");
  QuitAt(player, "QuickOnboard/Next", "hello-1");
  // The restart came on the second page, and the pages begin again from the first: hello-0,
  // hello-1 and hello-2 are tapped here, though hello-0 was tapped before it.
  for (int page = 0; page < 3; ++page) {
    Show(player, "QuickOnboard/Next", fmt::format("hello-{}", page));
    player.Tap("QuickOnboard/Next");
  }
  EXPECT_TRUE(isFree());

  ReloadTheRegionMap(player);
  QuitAt(player, "Pointers/LevelUp", "point-level");
  player.Tap("MainMenu/User/Face");
  player.WaitFor("UserMenu/Track/Level");
  player.Tap("UserMenu/Close");
  EXPECT_TRUE(isFree());

  ReloadTheRegionMap(player);
  QuitAt(player, "Pointers/Services", "point-services");
  player.Tap("MainMenu/Services/Face");
  Show(player, "Partners/Header/Close", "partners-after-lesson");
  player.Tap("Partners/Header/Close");
  EXPECT_TRUE(isFree());

  ReloadTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  Show(player, "InfoDialogue/Next", "more-games");
  player.Tap("InfoDialogue/Next");
  player.WaitUntil("all steps are done", [&] { return step() == "ONBOARDING_FINISHED"; });
  player.Tap("CloseButton/Plate");
  Show(player, "PresentsFound/Primary", "presents-lesson");
  player.Tap("PresentsFound/Primary");
  WaitForState(player, "main_screen_idle");
  Show(player, "MainMenu/Games", "presents-look");
  EXPECT_TRUE(isFree());
}

TEST(RegionMapEvents, LinksLeadToTheirScreensAndWaitWhileThePlayerIsBusy) {
  Player player("settler", {.IsRegionMap = true});
  // Sent before the town is there, so the link has to be kept until the map can open the screen.
  player.Host().SendDeepLink("solvarn://game/userScreen");
  WaitForTheRegionMap(player);
  player.WaitFor("UserMenu/Close");
  player.Host().SendDeepLink("solvarn://game/miniGame/stack");
  // Long enough for the second link to break in, if an open menu did not hold it back.
  player.Wait(2s);
  EXPECT_TRUE(player.SeesNow("UserMenu/Close"));
  player.Tap("UserMenu/Close");
  player.WaitFor("Games/Stack");
  player.Wait(1s);
  player.Picture("region-map/link-to-game");
  EXPECT_TRUE(player.SeesNow("MainMenu/Resources/Coins")) << "as with a click";
  player.Tap("CloseButton/Plate");
  WaitForState(player, "main_screen_idle");
}

// Each of them once.
TEST(RegionMapEvents, LaterLessonsTellOfPresentsAndPoints) {
  Player player("settler", {.IsRegionMap = true, .IsGuided = true});
  // Changed before the town loads, so the first steps count as done and the later lessons are due.
  player.Servers().Change({{"Onboarding", {{"OlderStep", "ONBOARDING_FINISHED"}}}});
  WaitForTheRegionMap(player);
  player.Tap("PresentsFound/Primary");
  WaitForState(player, "main_screen_idle");
  player.Wait(5s);

  ReloadTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(5s);
  EXPECT_TRUE(player.SeesNow("MainMenu/Services/Face")) << "who has points knows where they come from";

  // With no points the pointers to Glintra and to earning come, which the visit before did not
  // show.
  player.Servers().Change({{"Wallet", {{"Points", 0}}}});
  ReloadTheRegionMap(player);
  Show(player, "Pointers/Glintra", "point-glintra");
  // The host draws it, and lets touches through.
  player.Game().Tap(LookAt(*Target("Plaque/Pill").FindAll().at(0)).Point.value());
  WaitForState(player, "glintra_landing_idle");
  player.Tap("GlintraLanding/Header/Close");
  Show(player, "Pointers/Earn", "point-earn");
  player.Tap("MainMenu/Services/Face");
  player.Tap("Partners/Header/Close");
  WaitForState(player, "main_screen_idle");

  // On a page of the host.
  player.Servers().Change({{"Account", {{"HasGlintra", true}, {"IsNewToGlintra", true}}}});
  // The subscription happens away from the game, so the player has to leave and come back for it
  // to be noticed.
  player.LeaveFor(20s);
  WaitForState(player, "payment_success_idle");
  player.Tap("Subscribed/Back");
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);

  Show(player, "PointsInPresents/Primary", "points-earn");
  player.Tap("PointsInPresents/Primary");
  Show(player, "UseOfPoints/Primary", "points-spend");
  player.Tap("UseOfPoints/Primary");
  WaitForState(player, "main_screen_idle");

  // Two more visits, since a lesson that was not stored as seen could come back on one of them.
  for (int opening = 0; opening < 2; ++opening) {
    ReloadTheRegionMap(player);
    WaitForState(player, "main_screen_idle");
    player.Wait(5s);
    EXPECT_TRUE(player.SeesNow("MainMenu/Services/Face"));
  }
}

TEST(RegionMapEvents, SubscribersHearOfPresentsAndOfThePointsInThemAtOnce) {
  Player player("settler", {.IsRegionMap = true, .IsGuided = true});
  player.Servers().Change(
      {{"Onboarding", {{"OlderStep", "ONBOARDING_FINISHED"}}}, {"Account", {{"HasGlintra", true}}}});
  WaitForTheRegionMap(player);
  player.Tap("PresentsFound/Primary");
  player.Tap("PointsInPresents/Primary");
  player.Tap("UseOfPoints/Primary");
  WaitForState(player, "main_screen_idle");
}

// The journey's end would find whatever still waits for the player's tap.
TEST(RegionMapEvents, ALessonEndsWithItsTown) {
  Player player("settler", {.IsRegionMap = true, .IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"OlderStep", "ONBOARDING_FINISHED"}}}, {"Wallet", {{"Points", 0}}}});
  // With this set, the pointer to Glintra comes without the presents screen that the longer test
  // has to tap away first.
  The<Preferences>().Set("TovnikRewardOnboardEventState", std::string("Completed"));
  WaitForTheRegionMap(player);
  player.WaitFor("Pointers/Glintra");
  // The pointer is still waiting for its tap when the town goes, and must end with it.
  ReloadTheRegionMap(player);
}

}  // namespace journeys
