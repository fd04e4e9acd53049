/*
 * Counts the shields left and remembers the trap held off last, whose further hits cost nothing.
 */
#include "game/minigames/runner/bonuses/Shield.h"

#include "engine/scene/Register.h"

namespace minigames::runner {

COMPONENT(Shield)

void Shield::Deactivate() {
  _numberShields = 0;
  // Otherwise that trap would still be held off with no shield left.
  _trap = nullptr;
}

bool Shield::IsActivate(const Transform& trap) {
  if (_trap && _trap.Get() == &trap) return true;
  if (_numberShields < 1) return false;
  _trap = &trap;
  --_numberShields;
  Expire();
  return true;
}

}  // namespace minigames::runner
