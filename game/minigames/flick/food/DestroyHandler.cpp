/*
 * Registers the component, whose whole behaviour is in its header.
 */
#include "game/minigames/flick/food/DestroyHandler.h"

#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(DestroyHandler)

}  // namespace minigames::flick
