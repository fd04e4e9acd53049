#pragma once

#include "engine/math/Bounds.h"
#include "engine/math/Ray.h"

namespace engine {

// A solid without dents: all that lies between some points, and as far around that as its radius says.
struct Convex {
  // Enough for the outline of anything that tumbles.
  static constexpr int MostPoints = 26;

  std::array<Vec3, MostPoints> Points;
  int Count = 0;
  float Radius = 0;

  // The box whose sides are `size` long, put in its place by the matrix.
  static Convex Box(const Mat4& place, Vec3 center, Vec3 size);

  // The upright box around it.
  engine::Bounds Bounds() const;
};

bool Overlap(const Convex& a, const Convex& b);

// How far along the ray it is met from outside; nothing when it isn't.
std::optional<float> DistanceAlong(const Ray& ray, const Convex& solid);

}  // namespace engine
