#pragma once

#include "engine/math/Vector.h"
#include "engine/navigation/NavAreas.h"

namespace engine {

// A place on the navigation mesh.
struct NavPoint {
  Vec3 Position{0, 0, 0};
  // Of its one area.
  NavAreaMask Mask;
  // Holds until its tile is baked again.
  uint32_t Polygon = 0;
};

}  // namespace engine
