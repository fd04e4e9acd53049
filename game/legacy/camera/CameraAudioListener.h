#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// Knows how high the camera on its object is above the map, for what is heard up there.
class CameraAudioListener final : public Component {
 public:
  // From 0 at the closest distance to 1 at the farthest.
  float DistanceNormalized() const;

  void Fields(engine::Fields& f) override;

 private:
  float _minZoom = 1, _maxZoom = 0;
};

}  // namespace legacy
