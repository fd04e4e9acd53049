#pragma once

#include "engine/math/Vector.h"

// What all toy models have in common: whoever bakes them and whoever draws them must agree on it.
namespace engine::toy_look {

// From the ground towards the sun, for one unit of height.
constexpr Vec3 TowardsSun{-0.36f, 1, 0.68f};

// The angles of the camera, which never turns.
constexpr Vec3 ViewAngles{40, 225, 0};

// How much of the shadows' colour covers the ground where something keeps the sun off it.
constexpr float ShadowOpacity = 0.35f;

// The directions of that camera's picture in the world: right, up and into it.
inline const glm::mat3& ViewAxes() {
  static const glm::mat3 axes = glm::mat3_cast(FromEuler(ViewAngles));
  return axes;
}

// Where the shadow of a point falls on level ground of this height.
inline Vec3 ShadowOf(Vec3 point, float ground) { return point - TowardsSun * (point.y - ground); }

}  // namespace engine::toy_look
