/*
 * Names the container's stored fields; Parts is left out, since the view factory fills it for each
 * model.
 */
#include "game/town/population/vehicles/VehicleContainerView.h"

#include "engine/collide/BoxCollider.h"

namespace town::population {

COMPONENT(VehicleContainerView)

void VehicleContainerView::Fields(engine::Fields& f) {
  f("AssetRoot", AssetRoot);
  f("AssetScale", AssetScale);
  f("Collider", Collider);
}

}  // namespace town::population
