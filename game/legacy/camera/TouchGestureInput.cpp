/*
 * Turns pointers and wheel into touch events, once per update of the input. Fingers that came or
 * went are handled first, then the wheel, and a gesture follows if either is still there. The two
 * don't mix: a finger's press ends the wheel, which in turn takes new notches only while no finger
 * is down. One finger off the scene turns the presses and lifts of all into releases.
 */
#include "game/legacy/camera/TouchGestureInput.h"

#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "game/core/input/InputUtils.h"

namespace legacy {

COMPONENT(ITouchInput)
COMPONENT(TouchGestureInput)

void TouchGestureInput::Fields(engine::Fields& f) {
  f("TapThreshold", TapThreshold);
  f("WheelRatio", WheelRatio);
  f("WheelTime", WheelTime);
}

void TouchGestureInput::OnEnable() {
  AddUntilDisabled(The<Input>().OnUpdated([this] { Update(); }));
}

void TouchGestureInput::OnDisable() {
  // Whatever was down is forgotten silently: neither a pointer up nor a release follows.
  _fingers.clear();
  _wheel.reset();
}

int TouchGestureInput::SceneTouchCount() const {
  return _wheel ? 2 : int(std::ranges::count_if(_fingers, &Finger::IsOnScene));
}

Vec2 TouchGestureInput::GetTouch(int index) const {
  // Around x = 400 with a spacing of 1000 the two points are at -100 and 900, so they may be off
  // the screen.
  if (_wheel) return _wheel->Middle + Vec2(index == 0 ? -0.5f : 0.5f, 0) * _wheel->Spacing;
  for (auto& finger : _fingers) {
    // Only fingers on the scene count the index down. If the first of three is off the scene,
    // index 1 finds the third.
    auto* pointer = finger.IsOnScene && index-- == 0 ? The<Input>().Find(finger.Id) : nullptr;
    if (pointer) return pointer->Position;
  }
  return Vec2(0);
}

void TouchGestureInput::Update() {
  for (auto& pointer : The<Input>().Pointers()) {
    if (!pointer.IsFinger()) continue;
    if (pointer.Phase == PointerPhase::Pressed) Press(pointer);
    if (!pointer.IsDown()) Lift(pointer);
  }
  TurnWheel();
  if (_wheel || !_fingers.empty()) _gesture.OnNext();
}

void TouchGestureInput::Press(const Pointer& pointer) {
  StopWheel();
  _fingers.push_back({pointer.Id, InputUtils::IsOnScene(pointer.Position), The<Clock>().RealTime()});
  if (!std::ranges::all_of(_fingers, &Finger::IsOnScene)) return _release.OnNext();
  _pointerDown.OnNext(pointer.Position);
}

void TouchGestureInput::Lift(const Pointer& pointer) {
  auto found = std::ranges::find(_fingers, pointer.Id, &Finger::Id);
  if (found == _fingers.end()) return;
  // Asked before the finger is erased, so that its own place counts too.
  bool isForScene = std::ranges::all_of(_fingers, &Finger::IsOnScene) && pointer.Phase == PointerPhase::Released;
  bool isTap = The<Clock>().RealTime() - found->PressedAt <= TapThreshold &&
               InputUtils::IsInRadius(pointer.PressPosition, pointer.Position, 20);
  _fingers.erase(found);
  if (!isForScene) return _release.OnNext();
  _pointerUp.OnNext(pointer.Position);
  if (isTap) CountTap(pointer.Position);
}

void TouchGestureInput::CountTap(Vec2 position) {
  double now = The<Clock>().RealTime();
  // Who taps several things in a row means each of them.
  bool isNear = InputUtils::IsInRadius(std::exchange(_lastTapPlace, position), position, 20);
  bool isSecond = _fingers.empty() && isNear && now - _lastTapTime < TapThreshold;
  // Taps at 0, 0.1 and 0.2 seconds are a tap, a double tap and a tap again, as nothing is near to
  // minus infinity.
  _lastTapTime = isSecond ? -std::numeric_limits<double>::infinity() : now;
  (isSecond ? _doubleTap : _tap).OnNext(position);
}

void TouchGestureInput::TurnWheel() {
  auto& input = The<Input>();
  float notches = input.Scroll().y;
  if (notches != 0 && _fingers.empty() && InputUtils::IsOnScene(input.Position())) {
    // When the mouse has moved, the notches still to come are carried over to the new middle. They
    // are read first because stopping drops the wheel.
    if (_wheel && _wheel->Middle != input.Position()) notches += _wheel->NotchesLeft, StopWheel();
    if (!_wheel) {
      _wheel = {.Middle = input.Position()};
      _pointerDown.OnNext(_wheel->Middle);
    }
    _wheel->NotchesLeft += notches;
  }
  if (!_wheel) return;
  if (std::abs(_wheel->NotchesLeft) < 0.01f) return StopWheel();
  // Takes the same share of the rest per time at any frame rate: about 95% is through after
  // WheelTime. The steps multiply, so a whole notch brings the spacing from 1000 to nearly 1150.
  notches = _wheel->NotchesLeft * (1 - std::exp(-3 * The<Clock>().RealDeltaTime() / std::max(WheelTime, 0.01f)));
  _wheel->NotchesLeft -= notches;
  _wheel->Spacing *= std::pow(WheelRatio, notches);
}

void TouchGestureInput::StopWheel() {
  // Emptied before the event, so that listeners who ask for the touches no longer see the wheel.
  if (auto wheel = std::exchange(_wheel, {})) _pointerUp.OnNext(wheel->Middle);
}

}  // namespace legacy
