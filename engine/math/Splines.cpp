#include "engine/math/Splines.h"

namespace engine {

Vec3 TangentAt(const Path& path, float share) {
  // Short against any bend, and long against the rounding of positions.
  constexpr float Reach = 1e-3f;
  share = std::clamp(share, 0.0f, 1.0f);
  Vec3 way = path.At(share + Reach) - path.At(share - Reach);
  float length = glm::length(way);
  return length > 0 ? way / length : Vec3(0);
}

float NearestShare(const Path& path, Vec3 point) {
  // All of it is looked at once, and then ever more closely around the best place so far.
  constexpr int CoarseSteps = 128, Halvings = 12;
  float nearest = 0, shortest = glm::distance(path.At(0), point);
  auto consider = [&](float share) {
    float distance = glm::distance(path.At(share), point);
    if (distance >= shortest) return;
    nearest = std::clamp(share, 0.0f, 1.0f);
    shortest = distance;
  };
  for (int i = 1; i <= CoarseSteps; ++i) consider(float(i) / CoarseSteps);
  float step = 1.0f / CoarseSteps;
  for (int i = 0; i < Halvings; ++i) {
    step /= 2;
    for (float share : {nearest - step, nearest + step}) consider(share);
  }
  return nearest;
}

}  // namespace engine
