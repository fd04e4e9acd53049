#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Gradient.h"

namespace engine {

// A band along some points, which turns its flat side to the viewer.
struct Strip {
  std::span<const Vec3> Points;
  float StartWidth = 1, EndWidth = 1;
  const Gradient& Colors;

  // Adds nothing when there are fewer than two places. Texture coordinates run along it, and across from below.
  void AddTo(Geometry& geometry, Vec3 towardsViewer) const;
};

}  // namespace engine
