#include "journeys/player/Player.h"

namespace journeys {

TEST(RegionMap, OpensTheOlderTown) {
  Player player("settler", {.IsRegionMap = true});
  player.WaitForTheGame();
  player.Picture("region-map/town");
}

}  // namespace journeys
