#pragma once

#include "engine/math/Vector.h"

namespace engine {

// A line that begins somewhere and never ends. The direction has length 1.
struct Ray {
  Vec3 Origin{0, 0, 0};
  Vec3 Direction{0, 0, 1};

  Vec3 At(float distance) const { return Origin + Direction * distance; }
};

}  // namespace engine
