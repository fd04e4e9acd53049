/*
 * Ties the two touch settings to their names in the config data.
 */
#include "game/town/input/InputConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(InputConfig)

void InputConfig::Fields(engine::Fields& f) {
  f("InteractMask", InteractMask);
  f("RaycastBufferSize", RaycastBufferSize);
}

}  // namespace town
