#pragma once

#include "engine/math/Rect.h"
#include "game/core/entity/Topic.h"
#include "game/town/camera/ICameraControl.h"

namespace engine {
class Camera;
}

namespace town::wiring {

class Town;

// How the town is seen.
struct SharedLooks : Topic {
  Ref<engine::Camera> Camera;
  Ref<ICameraControl> CameraControl;
  // From what it looks at: in units, and from 0 to 1 over all that it may be.
  Ref<ReadOnlyProperty<float>> CameraDistance, NormCameraDistance;
  // Where the camera may go.
  Ref<Property<Rect>> CameraBoundRect = Share(Rect{{-100, -100}, {200, 200}});
  // Behind a screen the map first stands still, and then is only a picture.
  Ref<Property<bool>> IsMapPaused = Share();
  Ref<Property<bool>> IsMapRendering = Share(true);
};

void AddQualityChange(Town& town);
void MakeCamera(Town& town);
void AddCameraControl(Town& town);
void AddPerformanceQuality(Town& town);

}  // namespace town::wiring
