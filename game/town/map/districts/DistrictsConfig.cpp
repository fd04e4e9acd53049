/*
 * Ties the config's members to the names under which a record holds them, so a renamed string no
 * longer finds its stored value.
 */
#include "game/town/map/districts/DistrictsConfig.h"

#include "engine/scene/Register.h"

namespace town::map {

RECORD(DistrictsConfig)

void DistrictsConfig::Fields(engine::Fields& f) {
  f("DistrictContainerTemplate", DistrictContainerTemplate);
  f("SpotViewTemplate", SpotViewTemplate);
  f("DistrictGridConfig", DistrictGridConfig);
  f("DistrictCameraConfig", DistrictCameraConfig);
  f("LightmapsConfig", LightmapsConfig);
  f("PinataTree", PinataTree);
}

}  // namespace town::map
