/*
 * Registers the component with the engine; it reads no fields.
 */
#include "game/legacy/maps/SceneContentMap.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(SceneContentMap)

void SceneContentMap::Fields(engine::Fields&) {}

}  // namespace legacy
