#include "journeys/player/Player.h"

namespace journeys {

TEST(RegionMap, OpensTheOlderTown) {
  Player player("settler", {.IsRegionMap = true});
  player.WaitForTheGame();
  player.Picture("region-map/town");
  // Its features look for what the bare scene doesn't have yet.
  player.Game().TakeErrors();
}

}  // namespace journeys
