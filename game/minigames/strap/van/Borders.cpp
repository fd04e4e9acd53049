/*
 * Tests and moves points against a frame-shaped band, in the van's own coordinates. A point lies
 * on the band when it is inside the outer rectangle and not inside the inner one; any other point
 * is first clamped to the outer rectangle and, if that lands it in the opening, moved to the
 * middle line of a side.
 */
#include "game/minigames/strap/van/Borders.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace minigames::strap {

COMPONENT(Borders)

namespace {

// Numbers that differ by less are the same.
constexpr float Hardly = 1e-5f;

bool IsWithin(Vec2 point, Vec2 min, Vec2 max) {
  return glm::all(glm::greaterThanEqual(point, min)) && glm::all(glm::lessThanEqual(point, max));
}

}  // namespace

void Borders::Fields(engine::Fields& f) {
  f("MinOuterPosition", MinOuterPosition);
  f("MaxOuterPosition", MaxOuterPosition);
  f("MinInnerPosition", MinInnerPosition);
  f("MaxInnerPosition", MaxInnerPosition);
  f("Depth", Depth);
}

// The tolerance widens the band on both edges: the outer rectangle grows by it and the hole
// shrinks. So a point exactly on the inner edge, or one that rounding has put just outside, still
// counts.
bool Borders::IsPointInBounds(Vec2 point) const {
  return IsWithin(point, MinOuterPosition - Hardly, MaxOuterPosition + Hardly) &&
         !IsWithin(point, MinInnerPosition + Hardly, MaxInnerPosition - Hardly);
}

// With an outer rectangle from 0 to 10 and an inner one from 2 to 8, the middle lines lie at 1 and
// 9. The point (3, 5) is in the hole and goes to (1, 5), 2 away, not to the band's edge at (2, 5).
// On a tie the earlier entry of `sides` wins.
Vec2 Borders::NearestOnBand(Vec2 point) const {
  point = ClampPoint(point);
  if (IsPointInBounds(point)) return point;
  auto [low, high] = MiddleOfBand();
  std::array sides{Vec2(low.x, point.y), Vec2(high.x, point.y), Vec2(point.x, low.y), Vec2(point.x, high.y)};
  return std::ranges::min(sides, {}, [&](Vec2 side) { return glm::distance(side, point); });
}

std::pair<Vec2, Vec2> Borders::MiddleOfBand() const {
  return {(MinOuterPosition + MinInnerPosition) / 2.0f, (MaxOuterPosition + MaxInnerPosition) / 2.0f};
}

// The shift is applied before the van's own transform, so Depth runs along the van's z however it
// is turned.
Mat4 Borders::Plane() const { return glm::translate(GetTransform().LocalToWorld(), Vec3(0, 0, Depth)); }

}  // namespace minigames::strap
