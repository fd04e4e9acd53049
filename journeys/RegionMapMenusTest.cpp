/*
 * Tours the menus from the town as the mayor, then checks that no logged line contains "not
 * exists".
 */
#include "journeys/player/MenuTour.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapMenus, AllWaysLeadBackToTheTownAndNoneIsRefused) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  TourTheMenus(player);
  for (auto& line : player.Logged()) EXPECT_THAT(line, testing::Not(testing::HasSubstr("not exists")));
}

}  // namespace journeys
