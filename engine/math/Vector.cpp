/*
 * Converts between angles and rotations, builds rotations from directions, and inverts placements.
 * Degenerate input gets an answer of its own instead of NaN.
 */
#include "engine/math/Vector.h"

namespace engine {

Quat FromEuler(Vec3 degrees) {
  Vec3 radians = glm::radians(degrees);
  // The rightmost factor turns first.
  return glm::angleAxis(radians.y, Vec3(0, 1, 0)) * glm::angleAxis(radians.x, Vec3(1, 0, 0)) *
         glm::angleAxis(radians.z, Vec3(0, 0, 1));
}

Vec3 ToEuler(Quat rotation) {
  glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));
  // Rounding can push this slightly past 1, where the arcsine gives NaN.
  float sinX = std::clamp(-m[2][1], -1.0f, 1.0f);
  Vec3 radians;
  radians.x = std::asin(sinX);
  if (std::abs(sinX) < 0.99999f) {
    radians.y = std::atan2(m[2][0], m[2][2]);
    radians.z = std::atan2(m[0][1], m[1][1]);
  } else {
    // Looking straight up or down, y and z turn about the same axis: y takes it all.
    radians.y = std::atan2(-m[0][2], m[0][0]);
    radians.z = 0;
  }
  Vec3 degrees = glm::degrees(radians);
  for (int i = 0; i < 3; ++i) {
    if (degrees[i] < 0) degrees[i] += 360;
    // A tiny negative angle plus 360 rounds to 360 itself, which has to become 0.
    if (degrees[i] >= 360) degrees[i] -= 360;
  }
  return degrees;
}

Quat LookRotation(Vec3 forward, Vec3 up) {
  float length = glm::length(forward);
  if (length < 1e-6f) return Quat(1, 0, 0, 0);
  Vec3 z = forward / length;
  Vec3 x = glm::cross(up, z);
  // `up` lies along `forward`, so another direction has to settle the roll; the next line helps
  // when that one is parallel too.
  if (glm::dot(x, x) < 1e-10f) x = glm::cross(Vec3(0, 0, -1), z);
  if (glm::dot(x, x) < 1e-10f) x = {1, 0, 0};
  x = glm::normalize(x);
  return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

std::optional<Mat4> InverseOf(const Mat4& place) {
  if (glm::determinant(glm::mat3(place)) == 0) return {};
  return glm::affineInverse(place);
}

int ToInt(float value) {
  using Limits = std::numeric_limits<int>;
  // Clamped as a double because a float cannot hold the largest int: it would round up and
  // overflow the cast.
  return std::isnan(value) ? 0 : int(std::clamp<double>(value, Limits::min(), Limits::max()));
}

}  // namespace engine
