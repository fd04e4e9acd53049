/*
 * Registers the abstract base that the gallery's rigs derive from.
 */
#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(EffectRig)

}  // namespace minigames::match3earlier
