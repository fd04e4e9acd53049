#pragma once

#include "engine/math/Rect.h"

// Blocks as seen from above: x of a rectangle is x of the world, and y is its z.
namespace minigames::stack::RectUtils {

struct Slice {
  Rect Kept, Cut;
};

// Touching isn't enough.
bool Overlaps(const Rect& a, const Rect& b);
// Whether the block sticks out of the area on the side that it travels to.
bool IsBoundsReached(const Rect& block, const Rect& level, Vec3 axis);
bool IsPerfectPlacement(const Rect& top, const Rect& bottom, float error);

Rect RectIntersect(const Rect& a, const Rect& b);
// What of `a` lies outside of `b`, along the axis.
Rect RectSubtract(const Rect& a, const Rect& b, Vec3 axis);
// Cuts off what has nothing below it.
Slice SliceRect(const Rect& top, const Rect& bottom, Vec3 axis);

}  // namespace minigames::stack::RectUtils
