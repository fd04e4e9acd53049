#pragma once

#include "engine/math/Vector.h"

namespace engine {

// Where a cubic curve is at `t`, from 0 to 1. It leaves `a` towards `b` and arrives at `d` from `c`.
template <class Vector>
Vector BezierAt(Vector a, Vector b, Vector c, Vector d, float t) {
  t = std::clamp(t, 0.0f, 1.0f);
  float s = 1 - t;
  return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
}

}  // namespace engine
