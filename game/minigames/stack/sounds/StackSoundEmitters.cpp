/*
 * Ties each emitter to a key in a string that equals its member's name; renaming a member does not
 * change its key.
 */
#include "game/minigames/stack/sounds/StackSoundEmitters.h"

#include "engine/scene/Register.h"

namespace minigames::stack {

COMPONENT(StackSoundEmitters)

void StackSoundEmitters::Fields(engine::Fields& f) {
  f("Theme", Theme);
  f("Drop", Drop);
  f("Perfect", Perfect);
  f("Bonus", Bonus);
  f("Lose", Lose);
  f("Miss", Miss);
  f("ScoreConfetti", ScoreConfetti);
  f("Wind", Wind);
  f("BonusClock", BonusClock);
}

}  // namespace minigames::stack
