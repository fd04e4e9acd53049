/*
 * Binds the player's coins, birds and fish to their JSON keys.
 */
#include "game/data/player/Resources.h"

namespace data {

void Resources::Fields(engine::Fields& f) {
  f("userId", UserId);
  f("coinsAmount", CoinsAmount);
  f("birdsAmount", BirdsAmount);
  f("fishAmount", FishAmount);
}

}  // namespace data
