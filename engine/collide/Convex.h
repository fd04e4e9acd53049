#pragma once

#include "engine/math/Vector.h"

namespace engine {

// A solid without dents: all that lies between some points, and as far around that as its radius says.
struct Convex {
  std::array<Vec3, 8> Points;
  int Count = 0;
  float Radius = 0;

  // The box whose sides are `size` long, put in its place by the matrix.
  static Convex Box(const Mat4& place, Vec3 center, Vec3 size);
};

bool Overlap(const Convex& a, const Convex& b);

}  // namespace engine
