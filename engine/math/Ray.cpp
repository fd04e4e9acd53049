/*
 * Brings a ray into the plane's own space, where meeting it means solving for z = 0.
 */
#include "engine/math/Ray.h"

namespace engine {

std::optional<Vec2> MeetPlane(const Ray& ray, const Mat4& place) {
  auto toLocal = InverseOf(place);
  if (!toLocal) return {};
  Vec3 origin = Vec3(*toLocal * Vec4(ray.Origin, 1)), direction = Vec3(*toLocal * Vec4(ray.Direction, 0));
  float distance = -origin.z / direction.z;
  // A ray along the plane divides by 0, which gives infinity or NaN.
  if (!std::isfinite(distance) || distance < 0) return {};
  return Vec2(origin + direction * distance);
}

}  // namespace engine
