#include "game/town/camera/NavigationControlLogic.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/town/camera/CameraExtensions.h"

namespace town {

using CameraExtensions::GroundAt;

namespace {

// What is left of a glide or of a turn of the wheel when it is over.
constexpr float Negligible = 0.001f;

}  // namespace

void NavigationControlLogic::Start() {
  _rig.Transform->SetFromCamera();
  AddTo(this, EveryFrame().Subscribe([this] { Update(std::min(The<Clock>().DeltaTime(), 1.0f)); }));
}

void NavigationControlLogic::Update(float seconds) {
  if (!_rig.Camera) return;
  // Keys and fingers each keep the camera until they let go. W, A, S and D do so, too, but move nothing, so that a
  // gliding map stands still for them.
  if (_gesture.Fingers == 0 && (_rig.Keys->Zoom() != 0 || _rig.Keys->Pan() != Vec2(0))) {
    ZoomByKeys();
  } else if (int fingers = _rig.Touches->TouchCount(); fingers != _gesture.Fingers) {
    ChangeFingers(fingers);
  } else if (fingers == 0) {
    Coast(seconds);
  } else {
    Drag();
    if (fingers == 2) Pinch();
  }
  _rig.Transform->Update();
  TurnWheel(seconds);
}

void NavigationControlLogic::ChangeFingers(int fingers) {
  Vec2 fling = _gesture.LastDragDelta;
  _gesture = {.Fingers = fingers};
  if (fingers == 0) {
    _inertia = glm::length(fling) >= _config.DragInertiaThreshold ? fling : Vec2(0);
    return;
  }
  _gesture.StartScreenPosition = TouchPoint();
  _gesture.Held = GroundAt(*_rig.Camera, TouchPoint());
  if (fingers == 2) _gesture.LastSpacing = TouchSpacing();
}

void NavigationControlLogic::Drag() {
  _gesture.IsDragging |= glm::distance(_gesture.StartScreenPosition, TouchPoint()) >= _config.DragThreshold;
  if (!_gesture.IsDragging) return;
  Vec3 touched = GroundAt(*_rig.Camera, TouchPoint());
  Vec3 step = (_gesture.Held - touched) * DragGive();
  // What the bounds hold back slips away under the finger.
  _gesture.Held = touched + step;
  _gesture.LastDragDelta = {step.x, step.z};
  MoveBy(_gesture.LastDragDelta);
}

void NavigationControlLogic::Pinch() {
  float spacing = TouchSpacing();
  _gesture.IsZooming |= std::abs(spacing - _gesture.LastSpacing) >= _config.PitchZoomThreshold;
  if (_gesture.IsZooming) Zoom(spacing / std::exchange(_gesture.LastSpacing, spacing));
}

void NavigationControlLogic::Coast(float seconds) {
  Vec2 force = _rig.DragBounds.GetForce(_rig.Focus());
  _inertia *= (1 - std::clamp(_config.DragInertiaSlowdown * seconds, 0.0f, 1.0f)) * (1.0f - glm::abs(force));
  if (glm::length(_inertia) < Negligible) _inertia = Vec2(0);
  MoveBy(_inertia + force * seconds * _config.DragSpringStrength);

  if (float pull = _rig.ZoomBounds.GetForce(_rig.Distance()); pull != 0) {
    float distance = _rig.Distance() + pull * seconds * _config.ZoomSpringStrength;
    _rig.Transform->Distance()->Set(_rig.ZoomBounds.ClampOuter(distance));
  }
}

void NavigationControlLogic::TurnWheel(float seconds) {
  _wheelNotches += _rig.Touches->Wheel();
  if (std::abs(_wheelNotches) < Negligible) return;
  float notches = _wheelNotches * (_config.WheelZoomTime > 0 ? 1 - std::exp(-3 * seconds / _config.WheelZoomTime) : 1);
  _wheelNotches -= notches;

  Vec3 before = GroundAt(*_rig.Camera, _rig.Touches->WheelPosition());
  // The ratio that takes the distance exactly to its share, so that a notch in and one out cancel.
  Zoom(2 - std::pow(_config.WheelZoomRatio, -notches));
  _rig.Transform->Update();
  // The ground stays under the mouse, but not where the spring takes the zoom back: the view would creep away.
  if (!_rig.ZoomBounds.IsInBounds(_rig.Distance())) return;
  Vec3 step = (before - GroundAt(*_rig.Camera, _rig.Touches->WheelPosition())) * DragGive();
  MoveBy({step.x, step.z});
  _rig.Transform->Update();
}

void NavigationControlLogic::ZoomByKeys() {
  _rig.Transform->Distance()->Set(_rig.Distance() - _rig.Keys->Zoom() * _config.KeyboardZoomSpeed * ZoomGive());
}

void NavigationControlLogic::Zoom(float ratio) {
  float distance = std::lerp(_rig.Distance(), 1.0f, (ratio - 1) * ZoomGive());
  _rig.Transform->Distance()->Set(_rig.ZoomBounds.ClampOuter(distance));
}

void NavigationControlLogic::MoveBy(Vec2 step) {
  auto& position = *_rig.Transform->Position();
  position.Set(position.Value() + Vec3(step.x, 0, step.y));
}

Vec2 NavigationControlLogic::TouchPoint() const {
  return _gesture.Fingers == 2 ? (_rig.Touches->Touch0() + _rig.Touches->Touch1()) / 2.0f : _rig.Touches->Touch0();
}

float NavigationControlLogic::TouchSpacing() const {
  return std::max(1.0f, glm::distance(_rig.Touches->Touch0(), _rig.Touches->Touch1()));
}

}  // namespace town
