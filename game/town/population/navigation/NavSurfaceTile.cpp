/*
 * Binds a tile's role, weight and shape object, and hides the shape when the tile wakes.
 */
#include "game/town/population/navigation/NavSurfaceTile.h"

#include "engine/scene/Register.h"

namespace town::population {

COMPONENT(NavSurfaceTile)

void NavSurfaceTile::Fields(engine::Fields& f) {
  f("Role", _role);
  f("Weight", _weight);
  f("SceneObject", _shape);
}

void NavSurfaceTile::OnAwake() {
  if (_shape) _shape->SetActive(false);
}

}  // namespace town::population
