/*
 * On each late update, puts its rectangle at the place on the canvas that belongs to a point of
 * the world, and scales it by distance if asked to. The point is read from the target while there
 * is one, and is otherwise the last one remembered.
 */
#include "game/ui/quor/common/UiSceneConstraint.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"
#include "game/core/view/PlaceOnCanvas.h"

namespace ui::quor {

COMPONENT(UiSceneConstraint)

void UiSceneConstraint::Fields(engine::Fields& f) {
  f("Target", _target);
  f("Offset", Offset);
  f("Camera", _camera);
  f("Canvas", _canvas);
  f("SceneScale", SceneScale);
  f("Scale", Scale);
  f("CameraDistanceBase", CameraDistanceBase);
}

void UiSceneConstraint::OnLateUpdate() {
  if (!_canvas || !Camera()) return;
  Vec3 position = Position();
  GetRect().SetAnchoredPosition(GetAnchoredPosition(position));
  if (!SceneScale) return;
  float scale = GetScale(position);
  GetRect().SetLocalScale({scale, scale, 1});
}

const Ref<Camera>& UiSceneConstraint::Camera() {
  // Looked up again on each call until a main camera is found, then kept.
  if (!_camera) _camera = engine::Camera::Main();
  return _camera;
}

void UiSceneConstraint::SetTarget(Ref<Transform> target) {
  _target = std::move(target);
  // Called to remember the place at once, in case the target is gone before the next update.
  Position();
}

Vec3 UiSceneConstraint::Position() {
  if (_target) _targetPosition = _target->Position();
  return _targetPosition;
}

void UiSceneConstraint::SetPosition(Vec3 position) {
  // A target left in place would overwrite the position at the next call of Position.
  _target = nullptr;
  _targetPosition = position;
}

Vec2 UiSceneConstraint::GetAnchoredPosition(Vec3 worldPosition) {
  return PlaceOnCanvas(*_canvas, *Camera(), worldPosition + Offset);
}

float UiSceneConstraint::GetScale(Vec3 worldPosition) {
  if (Scale <= 0) return 0;
  // With Scale 1 and CameraDistanceBase 100, a point 200 away gives 0.5 and one 50 away gives 2.
  // The distance is to the point itself, without Offset.
  return Scale * CameraDistanceBase / glm::distance(Camera()->GetTransform().Position(), worldPosition);
}

}  // namespace ui::quor
