/*
 * Checks what stands on the map itself: regions behind padlocks, and posters. Opening a region
 * takes a tap on its padlock, a dialogue and a reload of the town, after which the new region
 * should be in the middle of the view; two tests interrupt that path with another player or
 * another menu. The last one goes from billboard to billboard, then waits for a poster to change.
 */
#include "engine/scene/World.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/ui/billboards/BillboardView.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapGround, APadlockOpensItsRegionForGood) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("Padlocks/North/Padlock");
  player.WaitFor("InfoDialogue/Pages/Region");
  player.Picture("region-map/north-opens");
  player.Tap("InfoDialogue/Next");
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Picture("region-map/north");
  EXPECT_TRUE(IsInTheMiddle(Target("OpenNorth").FindAll().at(0)->GetTransform().Position()));
  EXPECT_TRUE(Target("ClosedNorth").FindAll().empty());
  EXPECT_FALSE(player.SeesNow("Padlocks/North/Padlock"));
  EXPECT_FALSE(Target("Padlocks/West/Padlock").FindAll().empty());
}

TEST(RegionMapGround, ARegionThatHasOpenedIsShownToNobodyElse) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("Padlocks/North/Padlock");
  player.WaitFor("InfoDialogue/Pages/Region");
  // The dialogue is left untapped, so the region is still to be shown when the next player signs
  // in.
  LogOutOfTheRegionMap(player);
  SignInAs(player, "Martha");
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // For the next player the view must rest on the map's origin, not on the region the settler
  // opened.
  EXPECT_TRUE(IsInTheMiddle({0, 0, 0}));
}

TEST(RegionMapGround, ARegionThatOpensPullsNobodyOutOfAnotherMenu) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // The delay of one second lets the link open the user menu before the region's answer comes.
  player.Servers().Break({.Route = "v1/user/map/regions", .How = Fault::Kind::Slow, .Seconds = 1});
  player.Tap("Padlocks/North/Padlock");
  player.Host().SendDeepLink("solvarn://game/userScreen");
  WaitForState(player, "user_screen_idle");
  player.Wait(4s);
  player.Tap("UserMenu/Close");
  player.WaitFor("InfoDialogue/Pages/Region");
}

TEST(RegionMapGround, PostersStandAlongTheRoadsAndOnBuildings) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Wait(2s);
  auto posterOf = [](const ui::billboards::BillboardView& view) {
    auto poster = view.MeshRenderers.at(0)->SharedMaterial()->GetTexture("_PosterMap");
    return poster ? poster->Name() : std::string();
  };
  auto views = The<World>().FindAll<ui::billboards::BillboardView>();
  // Holds the ids of buildings already seen with a poster. The loop tests for an empty poster
  // first, so a bare building does not use up its id: if the first of two with one id is bare, the
  // second is still visited.
  std::set<std::string> shown;
  for (auto& view : views) {
    // Of two buildings of a kind, one has posters.
    if (posterOf(*view).empty() || !shown.insert(view->Id).second) continue;
    The<legacy::FocusControl>().FocusOnSpot(view, 260, 0.3f);
    player.Wait(1s);
    player.Picture("region-map/billboard-" + view->Id);
  }
  EXPECT_EQ(shown.size(), 8u);
  auto before = posterOf(*views.at(0));
  player.Wait(10.5s);
  EXPECT_NE(posterOf(*views.at(0)), before);
}

}  // namespace journeys
