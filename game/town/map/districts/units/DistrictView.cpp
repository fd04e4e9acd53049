/*
 * Ties the members of a district's model and of its container to the names under which their data
 * is stored, and registers both as components.
 */
#include "game/town/map/districts/units/DistrictView.h"

#include "engine/scene/Register.h"
#include "game/town/population/navigation/NavSurfaceView.h"

namespace town::map {

COMPONENT(DistrictView)
COMPONENT(DistrictContainerView)

void DistrictView::Fields(engine::Fields& f) {
  f("GridView", GridView);
  f("BridgesView", BridgesView);
  f("Paths", Paths);
  f("SpawnPoints", SpawnPoints);
  f("NavSurfaces", NavSurfaces);
  f("BubbleVisibilityBounds", BubbleVisibilityBounds);
  f("MiningIndicator", MiningIndicator);
  f("GridMeshes", GridMeshes);
  f("PlatformView", PlatformView);
  f("WaterSwitch", WaterSwitch);
  f("Lightmap", Lightmap);
}

// Surfaces start switched off, so they take no part until other code activates their owners.
void DistrictView::OnAwake() {
  for (auto& surface : NavSurfaces) surface->Owner().SetActive(false);
}

// The DistrictView member is left out because it is no stored data: the factory sets it in SetUp
// and clears it in TearDown.
void DistrictContainerView::Fields(engine::Fields& f) {
  f("AssetRoot", AssetRoot);
  f("AssetOffset", AssetOffset);
}

}  // namespace town::map
