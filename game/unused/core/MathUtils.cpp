/*
 * Maps values linearly: the place in the input range, as a fraction, is stretched over the output
 * range. The unclamped forms go on past the ends. `inMin` and `inMax` must differ, because their
 * distance is the divisor.
 */
#include "game/unused/core/MathUtils.h"

#include "game/core/ext/FloatRemapExtensions.h"

namespace core::MathUtils {

// From 10..20 onto 0..100, 15 gives 0.5 * 100 = 50 and 25 gives 150.
float RemapUnclamped(float value, float inMin, float inMax, float outMin, float outMax) {
  return (value - inMin) / (inMax - inMin) * (outMax - outMin) + outMin;
}

float Remap(float value, float inMin, float inMax, float outMin, float outMax) {
  return core::Remap(value, inMin, inMax, outMin, outMax);
}

float Remap01Unclamped(float value, float inMin, float inMax) { return (value - inMin) / (inMax - inMin); }

float Remap01(float value, float inMin, float inMax) { return RemapTo01(value, inMin, inMax); }

float Remap11Unclamped(float value, float inMin, float inMax) { return Remap01Unclamped(value, inMin, inMax) * 2 - 1; }

float Remap11(float value, float inMin, float inMax) {
  return std::clamp(Remap11Unclamped(value, inMin, inMax), -1.0f, 1.0f);
}

// Needs at least one vector, as the sum is divided by their number.
Vec3 VectorAvg(std::span<const Vec3> vectors) {
  return std::accumulate(vectors.begin(), vectors.end(), Vec3(0)) / float(vectors.size());
}

}  // namespace core::MathUtils
