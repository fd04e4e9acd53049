/*
 * Compares the ground tiles of the settler's town before and after a restart on the next day,
 * which must match exactly, and checks that both sidewalks and paths are among them.
 */
#include "game/town/map/tiles/test/TestDistrict.h"
#include "journeys/player/Player.h"

namespace journeys {

using testing::Contains, testing::HasSubstr, testing::StartsWith;
using town::map::ShownTiles;

TEST(Ground, BuildingsHaveSidewalksAndPathsAndTomorrowAllIsAsItWas) {
  Player player("settler");
  player.WaitForTheGame();
  player.Wait(3s);
  player.Picture("ground/settler");
  auto ground = ShownTiles();
  EXPECT_THAT(ground, Contains(StartsWith("flagstone")));
  // The regex is anchored, so a tile's name must begin with one of the three words. One such tile
  // is enough.
  EXPECT_THAT(ground, Contains(testing::ContainsRegex("^(dirt|gravel|paving)")));

  player.Restart(24h + 17ms);
  player.WaitForTheGame();
  EXPECT_EQ(ShownTiles(), ground);
  EXPECT_THAT(player.Logged(), Contains(HasSubstr("Lightmap texture saved")).Times(1));
}

}  // namespace journeys
