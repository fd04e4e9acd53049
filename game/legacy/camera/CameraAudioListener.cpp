/*
 * Turns the length of the camera's view ray down to the map into a share of the zoom range.
 */
#include "game/legacy/camera/CameraAudioListener.h"

#include "game/core/ext/FloatRemapExtensions.h"
#include "game/town/camera/CameraExtensions.h"

namespace legacy {

COMPONENT(CameraAudioListener)

void CameraAudioListener::Fields(engine::Fields& f) {
  f("MinZoom", _minZoom);
  f("MaxZoom", _maxZoom);
}

float CameraAudioListener::DistanceNormalized() const {
  auto& eye = GetTransform();
  Vec3 seen = town::CameraExtensions::WorldPlaneRaycast({eye.Position(), eye.Forward()});
  // `_maxZoom` comes first because it is the closest distance, which has to give 0.
  return RemapTo01(glm::distance(eye.Position(), seen), _maxZoom, _minZoom);
}

}  // namespace legacy
