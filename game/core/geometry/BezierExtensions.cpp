/*
 * Evaluates cubic curves and their slopes from four control points, or from two when the ends are
 * fixed.
 */
#include "game/core/geometry/BezierExtensions.h"

#include "engine/math/Bezier.h"

namespace core::BezierExtensions {

Vec3 GetPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) { return BezierAt(p0, p1, p2, p3, t); }

Vec3 GetDerivative(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
  // Beyond the ends, this gives the slope at the nearer end; at 0 that is 3 * (p1 - p0).
  t = std::clamp(t, 0.0f, 1.0f);
  float s = 1 - t;
  return 3 * s * s * (p1 - p0) + 6 * s * t * (p2 - p1) + 3 * t * t * (p3 - p2);
}

Vec2 GetAnimationPoint(Vec2 p1, Vec2 p2, float t, bool clampParam) {
  if (clampParam) t = std::clamp(t, 0.0f, 1.0f);
  float s = 1 - t;
  // The first point is (0, 0) and drops out; the last is (1, 1), which leaves `t` cubed on both
  // axes.
  return 3 * s * s * t * p1 + 3 * s * t * t * p2 + Vec2(t * t * t);
}

}  // namespace core::BezierExtensions
