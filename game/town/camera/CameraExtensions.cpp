#include "game/town/camera/CameraExtensions.h"

#include "engine/scene/Transform.h"

namespace town::CameraExtensions {

Vec3 ScreenToWorldPoint(const Ref<Camera>& camera, Vec2 screenPoint, float distance) {
  return camera ? camera->ScreenToWorld({screenPoint, distance}) : Vec3(0);
}

Vec3 WorldPlaneRaycast(const Ray& ray) {
  if (ray.Direction.y == 0) return Vec3(0);
  float distance = -ray.Origin.y / ray.Direction.y;
  return distance >= 0 ? ray.At(distance) : Vec3(0);
}

Vec3 GroundAt(const Camera& camera, Vec2 screenPoint) {
  // A point far from the eye, for the direction to one nearby would be lost in rounding.
  Vec3 eye = camera.GetTransform().Position();
  return WorldPlaneRaycast({eye, glm::normalize(camera.ScreenToWorld({screenPoint, camera.FarClip}) - eye)});
}

}  // namespace town::CameraExtensions
