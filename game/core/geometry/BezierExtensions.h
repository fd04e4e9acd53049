#pragma once

#include "engine/math/Vector.h"

// Cubic curves. They begin at `t` 0 and end at 1; beyond that, they stay at their ends.
namespace core::BezierExtensions {

Vec3 GetPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);
Vec3 GetDerivative(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);

// On the curve from (0, 0) to (1, 1), as eases are drawn. Unless `t` is clamped, the curve goes on beyond its ends.
Vec2 GetAnimationPoint(Vec2 p1, Vec2 p2, float t, bool clampParam);

}  // namespace core::BezierExtensions
