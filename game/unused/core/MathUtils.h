#pragma once

#include "engine/math/Vector.h"

// Carries a value from one range over to another.
namespace core::MathUtils {

float RemapUnclamped(float value, float inMin, float inMax, float outMin, float outMax);
// A result below `outMin` becomes `outMin`, also where that is the larger end.
float Remap(float value, float inMin, float inMax, float outMin, float outMax);

// Onto 0..1 and onto -1..1.
float Remap01Unclamped(float value, float inMin, float inMax);
float Remap01(float value, float inMin, float inMax);
float Remap11Unclamped(float value, float inMin, float inMax);
float Remap11(float value, float inMin, float inMax);

Vec3 VectorAvg(std::span<const Vec3> vectors);

}  // namespace core::MathUtils
