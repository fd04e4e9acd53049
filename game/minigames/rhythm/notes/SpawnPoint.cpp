/*
 * Lists a lane's two settings as fields, its type by name.
 */
#include "game/minigames/rhythm/notes/SpawnPoint.h"

#include "engine/scene/Register.h"

namespace minigames::rhythm {

COMPONENT(SpawnPoint)

void SpawnPoint::Fields(engine::Fields& f) {
  f("Type", Type, FieldOption::EnumByName);
  f("Paint", Paint);
}

}  // namespace minigames::rhythm
