#pragma once

#include "engine/math/Vector.h"

namespace engine {

// Where something is after a step towards a place. It ends there, and never goes past it.
inline Vec3 StepTowards(Vec3 from, Vec3 to, float step) {
  Vec3 way = to - from;
  float length = glm::length(way);
  return length > step ? from + way * (step / length) : to;
}

}  // namespace engine
