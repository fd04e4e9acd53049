/*
 * Lists the fields of the bridge components for the engine under fixed names, and switches a
 * bridge's navigation surfaces off when it awakes.
 */
#include "game/town/map/districts/bridges/BridgeViews.h"

#include "engine/scene/Register.h"
#include "game/town/population/navigation/NavSurfaceView.h"

namespace town::map {

COMPONENT(BridgeView)
COMPONENT(BridgeSlotView)
COMPONENT(DistrictBridgesView)

void BridgeView::Fields(engine::Fields& f) {
  f("Key", Key);
  f("Paths", Paths);
  f("NavSurfaces", NavSurfaces);
}

void BridgeView::OnAwake() {
  // This turns off the whole object that owns the surface, not just the component.
  for (auto& surface : NavSurfaces) surface->Owner().SetActive(false);
}

void BridgeSlotView::Fields(engine::Fields& f) {
  f("Origin", Origin);
  f("WorldDirection", WorldDirection);
  f("BridgeTemplate", BridgeTemplate);
  f("DeadEndTemplate", DeadEndTemplate);
}

void DistrictBridgesView::Fields(engine::Fields& f) {
  f("BridgeRoot", BridgeRoot);
  f("Slots", Slots);
}

}  // namespace town::map
