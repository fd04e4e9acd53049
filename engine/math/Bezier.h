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

// The same kind of curve, told by its ends and by how fast it leaves the one and arrives at the other.
template <class Value>
Value HermiteAt(Value from, Value to, Value leaving, Value arriving, float t) {
  Value way = to - from;
  return from + t * way + t * (1 - t) * ((1 - t) * (leaving - way) - t * (arriving - way));
}

}  // namespace engine
