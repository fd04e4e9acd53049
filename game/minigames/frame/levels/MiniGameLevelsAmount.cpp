/*
 * Ties each level count to a name under which data can give it, in place of the default.
 */
#include "game/minigames/frame/levels/MiniGameLevelsAmount.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

RECORD(MiniGameLevelsAmount)

void MiniGameLevelsAmount::Fields(engine::Fields& f) {
  f("MinLoopLevel", MinLoopLevel);
  f("Cabbo", Cabbo);
  f("Pantrix", Pantrix);
  f("Tradory", Tradory);
  f("Munchet", Munchet);
}

}  // namespace minigames::frame
