#pragma once

#include "engine/math/Vector.h"

// Straight lines between the cells of a grid.
namespace core::Vector2IntUtils {

struct Segment {
  IntVec2 From, To;
};

bool IsCoordOnSegment(IntVec2 cell, Segment segment);

// A segment of one cell has no direction and is parallel to nothing.
bool IsParallel(Segment a, Segment b);

// The cell where two segments meet, if they meet in a whole cell. Of segments that lie on each other, it is the first
// end that they share. A segment of one cell meets everything, in the first cell of `a`.
std::optional<IntVec2> TryGetIntersection(Segment a, Segment b);

// The unit step from one cell to another in the same row or column. For the same cell it points down.
std::optional<IntVec2> TryGetGridDirection(IntVec2 from, IntVec2 to);

}  // namespace core::Vector2IntUtils
