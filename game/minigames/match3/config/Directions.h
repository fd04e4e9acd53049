#pragma once

#include "engine/math/Vector.h"

namespace match3 {

// Cells count from the lower left of the board, and are one unit of the world apart.
namespace Directions {

inline const IntVec2 Left{-1, 0}, Right{1, 0}, Down{0, -1}, Up{0, 1};
inline const std::array Sides{Left, Right, Up, Down};

}  // namespace Directions

// By how many degrees to turn what is drawn for chips that fall down, when they fall this way.
inline float DirectionToFloat(IntVec2 direction) {
  return direction == Directions::Right  ? 90
         : direction == Directions::Up   ? 180
         : direction == Directions::Left ? 270
                                         : 0;
}

inline int SquaredDistance(IntVec2 a, IntVec2 b) { return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y); }

inline std::string CoordText(IntVec2 coord) { return fmt::format("({}, {})", coord.x, coord.y); }

}  // namespace match3
