/*
 * Shares the map's camera and its drag bounds between the wiring steps.
 */
#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/camera/CameraDragBoundsSettings.h"

namespace legacy {
class CameraEntity;
}

namespace legacy::wiring {

class RegionMap;

struct SharedCamera : Topic {
  // Null until `AddCamera` has run.
  Ref<CameraEntity> Entity;
  Ref<Property<CameraDragBoundsSettings>> DragBoundsSettings = Share();
};

void AddCamera(RegionMap& map);
void AddDaytime(RegionMap& map);

}  // namespace legacy::wiring
