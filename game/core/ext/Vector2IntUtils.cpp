/*
 * Works out where lines between grid cells lie and meet, in whole numbers throughout. Slopes are
 * compared by the cross product, which is 0 when two steps run along the same direction.
 * `TryGetIntersection` deals with single cells and parallel segments first, since it divides by
 * that product afterwards.
 */
#include "game/core/ext/Vector2IntUtils.h"

namespace core::Vector2IntUtils {

namespace {

int Cross(IntVec2 a, IntVec2 b) { return a.x * b.y - a.y * b.x; }

bool IsPoint(Segment segment) { return segment.From == segment.To; }

}  // namespace

bool IsCoordOnSegment(IntVec2 cell, Segment segment) {
  IntVec2 low = glm::min(segment.From, segment.To), high = glm::max(segment.From, segment.To);
  // The box is needed as well: (3, 3) is in line with (0, 0) to (2, 2), but past its end.
  bool isWithinBox = glm::clamp(cell, low, high) == cell;
  return isWithinBox && Cross(segment.To - segment.From, cell - segment.From) == 0;
}

bool IsParallel(Segment a, Segment b) { return !IsPoint(a) && !IsPoint(b) && Cross(a.To - a.From, b.To - b.From) == 0; }

std::optional<IntVec2> TryGetIntersection(Segment a, Segment b) {
  if (IsPoint(a) || IsPoint(b)) return a.From;

  IntVec2 alongA = a.To - a.From, alongB = b.To - b.From;
  int cross = Cross(alongA, alongB);
  if (cross == 0) {
    for (IntVec2 end : {a.From, a.To}) {
      if (IsCoordOnSegment(end, b)) return end;
    }
    for (IntVec2 end : {b.From, b.To}) {
      if (IsCoordOnSegment(end, a)) return end;
    }
    return {};
  }

  // They meet at this part of `a`, told as a fraction so that no whole cell is missed by rounding.
  IntVec2 steps = alongA * Cross(b.From - a.From, alongB);
  // For (0, 0) to (3, 1) and (0, 1) to (3, 0), `steps` is (-9, -3) and `cross` is -6: they meet at
  // (1.5, 0.5), in no cell.
  if (steps.x % cross != 0 || steps.y % cross != 0) return {};
  IntVec2 cell = a.From + steps / cross;
  // The division tells where the endless lines cross, which may be past an end of either segment.
  if (!IsCoordOnSegment(cell, a) || !IsCoordOnSegment(cell, b)) return {};
  return cell;
}

std::optional<IntVec2> TryGetGridDirection(IntVec2 from, IntVec2 to) {
  if (from.x == to.x) return IntVec2(0, from.y < to.y ? 1 : -1);
  if (from.y == to.y) return IntVec2(from.x < to.x ? 1 : -1, 0);
  return {};
}

}  // namespace core::Vector2IntUtils
