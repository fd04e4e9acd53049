/*
 * Brightens or darkens a colour by how its surface is turned to one fixed light.
 */
#include "engine/draw/Shading.h"

namespace engine {

ByteColor Shade(Color color, Vec3 normal) {
  static const Vec3 TowardsLight = glm::normalize(Vec3(-0.45f, 1, -0.35f));
  // For normals of length 1: straight up gives 1, straight down 0.5.
  float light = 0.75f + 0.25f * glm::dot(normal, TowardsLight) / TowardsLight.y;
  return ToBytes({color.R * light, color.G * light, color.B * light, color.A});
}

}  // namespace engine
