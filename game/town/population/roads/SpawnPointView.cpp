/*
 * Registers the spawn point and binds its lane and the distance along it.
 */
#include "game/town/population/roads/SpawnPointView.h"

#include "engine/scene/Register.h"

namespace town::population {

COMPONENT(SpawnPointView)

void SpawnPointView::Fields(engine::Fields& f) {
  f("Path", _path);
  f("PathPosition", _pathPosition);
}

}  // namespace town::population
