/*
 * Works out what a camera sees from its settings and its object's position and rotation: points
 * between world and viewport, rays, and the matrix for drawing. These share HalfSize, so that
 * points and the drawn picture agree. Nothing is kept between calls, and a change counts at once.
 * Enabling and disabling add the camera to the Stage and remove it.
 */
#include "engine/draw/Camera.h"

#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(Camera)

Ref<Camera> Camera::Main() { return The<Stage>().MainCamera(); }

void Haze::Fields(engine::Fields& f) {
  f("Low", Low);
  f("High", High);
  f("Start", Start);
  f("End", End);
  f("Horizon", Horizon);
}

void Camera::Fields(engine::Fields& f) {
  f("NearClip", NearClip);
  f("FarClip", FarClip);
  f("FieldOfView", FieldOfView);
  f("IsOrthographic", IsOrthographic);
  f("HalfHeight", HalfHeight);
  f("CullingMask", CullingMask);
  f("Background", Background);
  f("Haze", Haze);
  f("Target", Target);
}

void Camera::OnEnable() { The<Stage>().AddCamera(*this); }
void Camera::OnDisable() { The<Stage>().RemoveCamera(*this); }
void Camera::Render() { The<Stage>().Draw(*this); }

IntVec2 Camera::PixelSize() const { return Target ? Target->Size() : The<Screen>().Size(); }

float Camera::Aspect() const {
  IntVec2 size = PixelSize();
  return float(size.x) / float(size.y);
}

Vec2 Camera::HalfSize() const {
  // The limits keep the tangent finite and above zero. At 90 degrees the half height is 1 at depth
  // 1.
  float half = IsOrthographic ? HalfHeight : std::tan(glm::radians(std::clamp(FieldOfView, 0.01f, 179.0f)) / 2);
  return {half * Aspect(), half};
}

// The game moves the clip planes with the zoom, at times past what can be drawn.
float Camera::UsableNear() const { return IsOrthographic ? NearClip : std::max(NearClip, 0.01f); }

float Camera::DepthOf(Vec3 point) const {
  auto& place = GetTransform();
  return glm::dot(point - place.Position(), place.Forward());
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
  auto& place = GetTransform();
  Vec3 seen = glm::inverse(place.Rotation()) * (point - place.Position());
  // With 90 degrees and a square picture, a point 2 to the right at depth 4 gives 2 / 1 / 4 * 0.5
  // + 0.5 = 0.75.
  float spread = IsOrthographic ? 1 : seen.z;
  // A point level with the eye has no depth to divide by.
  if (spread == 0) spread = std::numeric_limits<float>::min();
  return Vec3(Vec2(seen) / HalfSize() / spread * 0.5f + 0.5f, seen.z);
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
  auto& place = GetTransform();
  // The way back: 0.75 at depth 4 gives 0.5 * 1 * 4 = 2.
  Vec2 across = (Vec2(point) * 2.0f - 1.0f) * HalfSize() * (IsOrthographic ? 1 : point.z);
  return place.Position() + place.Rotation() * Vec3(across, point.z);
}

Ray Camera::ViewportToRay(Vec2 point) const {
  Vec3 start = ViewportToWorld(Vec3(point, UsableNear()));
  // In perspective the ray runs from the eye through the start. UsableNear keeps the two apart,
  // without which there would be no direction to normalize.
  Vec3 direction = IsOrthographic ? GetTransform().Forward() : start - GetTransform().Position();
  return {start, glm::normalize(direction)};
}

Mat4 Camera::WorldToPicture() const {
  auto& place = GetTransform();
  Mat4 view = glm::mat4_cast(glm::inverse(place.Rotation())) * glm::translate(Mat4(1), -place.Position());
  // Keeps the far plane beyond the near one, as the projection divides by their distance.
  float nearest = UsableNear(), farthest = std::max(FarClip, nearest + 0.01f);
  Vec2 half = HalfSize();
  if (IsOrthographic) return glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, nearest, farthest) * view;
  // The frustum wants its edges at the near plane, while HalfSize gives them at depth 1.
  half *= nearest;
  return glm::frustumLH_NO(-half.x, half.x, -half.y, half.y, nearest, farthest) * view;
}

}  // namespace engine
