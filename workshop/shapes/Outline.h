#pragma once

#include "workshop/shapes/Shape.h"

namespace workshop {

// A line in a plane that solids are made of: the rim of a slab, half the section of a vase.
struct Outline {
  struct Corner {
    engine::Vec2 Position;
    // How far from it the rounding begins. A corner that hardly bends is smooth whatever this says.
    float Round = 0;
  };
  struct Point {
    // The normal is to the right of the way that the line goes.
    engine::Vec2 Position, Normal;
  };

  std::vector<Corner> Corners;
  bool IsClosed = false;

  // With rounded corners, and points along what is straight.
  std::vector<Point> Trace(const Fineness& fineness) const;
};

// A soft curve through the points, with so many steps from each to the next.
std::vector<engine::Vec3> CurveThrough(const std::vector<engine::Vec3>& points, int steps, bool isClosed);

inline float Cross(engine::Vec2 a, engine::Vec2 b) { return a.x * b.y - a.y * b.x; }
bool IsClockwise(std::span<const engine::Vec2> points);

}  // namespace workshop
