#pragma once

#include "engine/draw/Camera.h"

// Where things of the screen lie in the world, whose ground is the plane y = 0.
namespace town::CameraExtensions {

// What is seen at a point of the screen, at a depth along the view; the origin without a camera.
Vec3 ScreenToWorldPoint(const Ref<Camera>& camera, Vec2 screenPoint, float distance);
// Where a ray meets the ground; the origin when it doesn't.
Vec3 WorldPlaneRaycast(const Ray& ray);
// The ground that is seen at a point of the screen, whatever the clipping planes are.
Vec3 GroundAt(const Camera& camera, Vec2 screenPoint);

}  // namespace town::CameraExtensions
