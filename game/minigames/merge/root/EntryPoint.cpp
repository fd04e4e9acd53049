/*
 * Registers `EntryPoint` with the engine, so that a scene can hold it.
 */
#include "game/minigames/merge/root/EntryPoint.h"

#include "engine/scene/Register.h"

namespace minigames::merge {

COMPONENT(EntryPoint)

}  // namespace minigames::merge
