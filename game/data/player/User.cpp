/*
 * Binds the player's id and experience to their JSON keys.
 */
#include "game/data/player/User.h"

namespace data {

void User::Fields(engine::Fields& f) {
  f("id", Id);
  f("experience", Experience);
}

}  // namespace data
