#pragma once

#include "engine/math/Vector.h"

namespace engine {

// What a navigation mesh, or one tile of it, is baked from. All places are the world's.
struct NavGround {
  struct Triangle {
    std::array<Vec3, 3> Corners;
    int Area = 0;

    bool operator==(const Triangle&) const = default;
  };

  struct Link {
    std::array<Vec3, 2> Ends;
    int Id = 0;

    bool operator==(const Link&) const = default;
  };

  std::vector<Triangle> Triangles;
  std::vector<Link> Links;

  bool operator==(const NavGround&) const = default;
};

}  // namespace engine
