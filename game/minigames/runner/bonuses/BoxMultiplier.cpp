/*
 * Registers the multiplier as a field next to the duration that the base class registers.
 */
#include "game/minigames/runner/bonuses/BoxMultiplier.h"

#include "engine/scene/Register.h"

namespace minigames::runner {

COMPONENT(BoxMultiplier)

void BoxMultiplier::Fields(engine::Fields& f) {
  TimedBonus::Fields(f);
  f("MaxMultiplier", MaxMultiplier);
}

}  // namespace minigames::runner
