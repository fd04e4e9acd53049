/*
 * Binds the role and weight; the shape needs no field, being the component's own object.
 */
#include "game/town/population/navigation/NavSurfaceView.h"

#include "engine/scene/Register.h"

namespace town::population {

COMPONENT(NavSurfaceView)

void NavSurfaceView::Fields(engine::Fields& f) {
  f("Role", _role);
  f("Weight", _weight);
}

}  // namespace town::population
