#pragma once

#include "engine/math/Vector.h"

namespace town::map {

// Among the cells: left is towards a smaller x, up towards a larger y.
enum class PathDirection : uint8_t { None, Left, Right, Up, Down };

inline bool IsSideways(PathDirection direction) {
  return direction == PathDirection::Left || direction == PathDirection::Right;
}

// A cell of a path, as one comes by when walking it.
struct PathNode {
  IntVec2 Coord{};
  PathDirection CurrentDirection = PathDirection::None;
  // It differs in the first cell of a segment.
  PathDirection PreviousDirection = PathDirection::None;
  // The segments of its path don't hang together, so they have no corners.
  bool SeparateSegment = false;
};

}  // namespace town::map
