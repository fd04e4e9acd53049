#pragma once

#include "engine/math/Vector.h"

namespace engine {

// A rectangle whose `Min` is its lower left corner.
struct Rect {
  Vec2 Min{0, 0};
  Vec2 Size{0, 0};

  Vec2 Max() const { return Min + Size; }
  Vec2 Center() const { return Min + Size * 0.5f; }

  bool Contains(Vec2 point) const {
    return point.x >= Min.x && point.y >= Min.y && point.x < Max().x && point.y < Max().y;
  }

  bool operator==(const Rect&) const = default;
};

}  // namespace engine
