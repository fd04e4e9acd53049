#pragma once

#include "engine/math/Vector.h"

namespace legacy {

// The part of the region map that can be looked at: a circle on the ground, whose points are the world's x and z.
struct CameraDragBoundsSettings {
  Vec2 Origin{0, 0};
  // From the farthest distance and from the closest.
  float InnerRadiusOnMinZoom = 0;
  float InnerRadiusOnMaxZoom = 0;

  // What suits these regions, by their names.
  static CameraDragBoundsSettings For(const std::vector<std::string>& openedRegions);

  bool operator==(const CameraDragBoundsSettings&) const = default;
};

}  // namespace legacy
