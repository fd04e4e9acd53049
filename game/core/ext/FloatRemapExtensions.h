#pragma once

namespace core {

// Takes a number from one range to another and keeps it in there. `outMin` is the lower end.
constexpr float Remap(float value, float inMin, float inMax, float outMin, float outMax) {
  float result = outMin + (value - inMin) / (inMax - inMin) * (outMax - outMin);
  return result < outMin ? outMin : result > outMax ? outMax : result;
}

// How far a number is on its way through a range.
constexpr float RemapTo01(float value, float inMin, float inMax) { return Remap(value, inMin, inMax, 0, 1); }

}  // namespace core
