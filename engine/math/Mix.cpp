#include "engine/math/Mix.h"

namespace engine {

Quat Mix(Quat from, Quat to, float factor) {
  // A half turn is as short one way as the other: rounding must not decide which it is.
  constexpr float Rounding = 1e-6f;
  if (glm::dot(from, to) < -Rounding) to = -to;
  return glm::mix(from, to, factor);
}

}  // namespace engine
