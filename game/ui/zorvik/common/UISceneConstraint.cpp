/*
 * Places its object anew in each late update: the target's position plus an offset, carried from
 * the world to the canvas through the main camera. Camera and canvas are looked up when first
 * needed and then kept.
 */
#include "game/ui/zorvik/common/UISceneConstraint.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"
#include "game/core/view/PlaceOnCanvas.h"

namespace ui::zorvik {

COMPONENT(UISceneConstraint)

void UISceneConstraint::Fields(engine::Fields& f) {
  f("Target", _target);
  f("TargetPos", _targetPos);
  f("SelfPosition", SelfPosition);
}

void UISceneConstraint::OnLateUpdate() {
  // Without a camera the object stays where it was.
  if (!MainCamera()) return;
  // Before everything that the camera sees.
  ParentCanvas()->SetPlaneDistance(MainCamera()->NearClip + 1);
  GetRect().SetAnchoredPosition(GetTargetPosition());
}

void UISceneConstraint::SetTarget(Vec3 targetPos) {
  // An object would win over the point in `GetTargetPosition`, so it has to go.
  _target = nullptr;
  _targetPos = targetPos;
}

Vec2 UISceneConstraint::GetTargetPosition() {
  Vec3 point = _target ? _target->Position() : _targetPos;
  return PlaceOnCanvas(*ParentCanvas(), *MainCamera(), point + SelfPosition);
}

const Ref<Camera>& UISceneConstraint::MainCamera() {
  // Asked for again while there is none, so a camera that comes later is found.
  if (!_mainCamera) _mainCamera = Camera::Main();
  return _mainCamera;
}

const Ref<Canvas>& UISceneConstraint::ParentCanvas() {
  if (!_canvas) _canvas = Canvas::Above(*this);
  return _canvas;
}

}  // namespace ui::zorvik
