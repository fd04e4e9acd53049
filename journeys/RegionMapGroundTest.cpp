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
  player.Wait(1s);
  player.Picture("region-map/north");
  EXPECT_TRUE(Target("ClosedNorth").FindAll().empty());
  EXPECT_FALSE(player.SeesNow("Padlocks/North/Padlock"));
  EXPECT_TRUE(player.SeesNow("Padlocks/West/Padlock"));
}

}  // namespace journeys
