#pragma once

#include "engine/math/Rect.h"
#include "game/town/root/wiring/Topic.h"

namespace town::wiring {

// How the town is seen.
struct SharedLooks : Topic {
  // Where the camera may go.
  Ref<Property<Rect>> CameraBoundRect = Share(Rect{{-100, -100}, {200, 200}});
  // Behind a screen the map first stands still, and then is only a picture.
  Ref<Property<bool>> IsMapPaused = Share();
  Ref<Property<bool>> IsMapRendering = Share(true);
};

void AddQualityChange(Town& town);
void AddPerformanceQuality(Town& town);

}  // namespace town::wiring
