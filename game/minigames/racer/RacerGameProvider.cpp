/*
 * Binds each field of the game's data to a key. Data stored under a key no longer reaches its
 * field once that key is renamed here.
 */
#include "game/minigames/racer/RacerGameProvider.h"

#include "engine/scene/Register.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

RECORD(RacerGameProvider)

void RacerGameProvider::Fields(engine::Fields& f) {
  f("Levels", Levels);
  f("PlayerTemplate", PlayerTemplate);
  f("BotTemplate", BotTemplate);
  f("Country", Country);
  f("CountryLength", CountryLength);
  f("BotSpeed", BotSpeed);
}

}  // namespace minigames::racer
