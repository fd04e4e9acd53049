/*
 * Names the fields under which a solution's swipes are stored, each with its grocery's index and
 * way.
 */
#include "game/minigames/flick/bot/Swipe.h"

#include "engine/scene/Register.h"

namespace minigames::flick {

RECORD(Solution)

void Swipe::Fields(engine::Fields& f) {
  f("Food", Food);
  f("Way", Way);
}

void Solution::Fields(engine::Fields& f) { f("Swipes", Swipes); }

}  // namespace minigames::flick
