/*
 * Plain geometry on rectangles, without state, for judging and cutting blocks.
 */
#include "game/minigames/stack/rules/RectUtils.h"

namespace minigames::stack::RectUtils {

bool Overlaps(const Rect& a, const Rect& b) {
  return glm::all(glm::lessThan(a.Min, b.Max())) && glm::all(glm::lessThan(b.Min, a.Max()));
}

bool IsBoundsReached(const Rect& block, const Rect& level, Vec3 axis) {
  // The axis has one part that isn't zero, so the sum tells its direction.
  if (axis.x + axis.z < 0) return glm::any(glm::lessThan(block.Min, level.Min));
  return glm::any(glm::greaterThan(block.Max(), level.Max()));
}

bool IsPerfectPlacement(const Rect& top, const Rect& bottom, float error) {
  // Compares centres alone; sizes play no part.
  return glm::distance(top.Center(), bottom.Center()) < error;
}

Rect RectIntersect(const Rect& a, const Rect& b) {
  Vec2 min = glm::max(a.Min, b.Min);
  return {min, glm::min(a.Max(), b.Max()) - min};
}

// Expects `a` to stick out of `b` on one side. With `a` from 1 to 5 and `b` from 0 to 4, the start
// moves to 4 and 4 to 5 is left. If `a` lay within `b`, both ends would move and the size would be
// negative.
Rect RectSubtract(const Rect& a, const Rect& b, Vec3 axis) {
  int along = axis.x == 0 ? 1 : 0;
  Vec2 min = a.Min, max = a.Max();
  if (min[along] >= b.Min[along]) min[along] = b.Max()[along];
  if (max[along] <= b.Max()[along]) max[along] = b.Min[along];
  return {min, max - min};
}

Slice SliceRect(const Rect& top, const Rect& bottom, Vec3 axis) {
  return {RectIntersect(top, bottom), RectSubtract(top, bottom, axis)};
}

}  // namespace minigames::stack::RectUtils
