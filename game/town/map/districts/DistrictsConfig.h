/*
 * Holds the templates and settings from which the districts of the town are built.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/town/map/districts/camera/DistrictFocusLogic.h"
#include "game/town/map/districts/lightmaps/LightmapsConfig.h"
#include "game/town/map/districts/spots/DistrictGridConfig.h"

namespace town::map {

class DistrictContainerView;
class SpotView;

struct DistrictsConfig final : Object {
  Ref<DistrictContainerView> DistrictContainerTemplate;
  Ref<SpotView> SpotViewTemplate;
  // Here and below the type is qualified, because the member takes the same name within the
  // struct.
  map::DistrictGridConfig DistrictGridConfig;
  map::DistrictCameraConfig DistrictCameraConfig;
  map::LightmapsConfig LightmapsConfig;
  // The template of the seasonal tree.
  Ref<SceneObject> PinataTree;

  void Fields(engine::Fields& f);
};

}  // namespace town::map
