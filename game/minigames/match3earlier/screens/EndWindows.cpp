/*
 * Ties the templates of the closing windows and their canvas to the names used in the data.
 */
#include "game/minigames/match3earlier/screens/EndWindows.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

RECORD(EndWindows)

void EndWindows::Fields(engine::Fields& f) {
  f("Canvas", Canvas);
  f("Win", Win);
  f("Loss", Loss);
  f("LossWithOtherGames", LossWithOtherGames);
}

}  // namespace minigames::match3earlier
