/*
 * Turns the input of a frame into an action's value and tells subscribers what came of it. While
 * enabled, `ActionMap` calls `Refresh` and then `Tell` in each frame; `Tell` picks `Begin`, `GoOn`
 * or `End` from the value, `_hasChanged` and `_isUnderWay`. Actions that react to any change skip
 * these three and tell each new value as performed.
 */
#include "engine/input/InputAction.h"

#include "engine/data/Fields.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"

namespace engine {

namespace {

// A pointer that went up in this frame is still listed, but no longer counts as pressed.
Vec2 PressOf(const Pointer* pointer) { return {pointer && pointer->IsDown() ? 1 : 0, 0}; }

Vec2 PositionOf(const Pointer* pointer) { return pointer ? pointer->Position : Vec2(0, 0); }

}  // namespace

void InputActionSettings::Fields(engine::Fields& f) {
  f("Control", Control);
  f("Interaction", Interaction);
  f("Duration", Duration);
  f("Up", Up);
  f("Down", Down);
  f("Left", Left);
  f("Right", Right);
}

Vec2 InputAction::Read() const {
  auto& input = The<Input>();
  switch (_settings.Control) {
    case Control::Keys: return ReadKeys();
    case Control::Press: return PressOf(input.PrimaryTouch());
    case Control::Position: return input.Position();
    case Control::Delta: return input.Delta();
    case Control::SecondaryButton: return PressOf(input.Find(Pointer::SecondaryButton));
    case Control::MiddleButton: return PressOf(input.Find(Pointer::MiddleButton));
    case Control::Scroll: return input.Scroll();
    case Control::Press0: return PressOf(input.Find(0));
    case Control::Press1: return PressOf(input.Find(1));
    case Control::Position0: return PositionOf(input.Find(0));
    case Control::Position1: return PositionOf(input.Find(1));
  }
  return {0, 0};
}

Vec2 InputAction::ReadKeys() const {
  auto isAnyDown = [](auto& keys) {
    return std::ranges::any_of(keys, [](Key key) { return The<Input>().IsDown(key); });
  };
  auto direction = [&](auto& positive, auto& negative) {
    return isAnyDown(positive) ? 1.0f : isAnyDown(negative) ? -1.0f : 0.0f;
  };
  Vec2 value(direction(_settings.Right, _settings.Left), direction(_settings.Up, _settings.Down));
  // Going diagonally is no faster.
  return value.x != 0 && value.y != 0 ? glm::normalize(value) : value;
}

// What is already down becomes the starting value, so it is no change and begins nothing.
void InputAction::Enable() { _value = Read(); }

void InputAction::Disable() {
  // Worked out before the state is cleared; subscribers then find a value of zero.
  bool isUnderWay = _settings.Interaction == Interaction::Change ? _value != Vec2(0, 0) : _isUnderWay;
  _value = {0, 0};
  _isUnderWay = false;
  if (isUnderWay) _canceled.OnNextEach();
}

void InputAction::Refresh() {
  Vec2 value = Read();
  _hasChanged = value != std::exchange(_value, value);
}

void InputAction::Tell() {
  if (_settings.Interaction == Interaction::Change) {
    if (_hasChanged) _performed.OnNextEach();
  } else if (_value == Vec2(0, 0)) {
    if (_isUnderWay) End();
  } else if (_isUnderWay) {
    GoOn();
  } else if (_hasChanged) {
    // After a performed hold the value is still 1 but unchanged, so it doesn't begin again.
    Begin();
  }
}

void InputAction::Begin() {
  _isUnderWay = true;
  _pressedAt = The<Clock>().RealTime();
  _secondsDown = 0;
  _started.OnNextEach();
  if (_settings.Interaction == Interaction::Press) _performed.OnNextEach();
}

void InputAction::GoOn() {
  // With a duration of 0.7, a hold returns below at 0.6 seconds and is performed at 0.8.
  _secondsDown = float(The<Clock>().RealTime() - _pressedAt);
  if (_settings.Interaction != Interaction::Hold || _secondsDown < _settings.Duration) return;
  // The release after it then tells nothing.
  _isUnderWay = false;
  _performed.OnNextEach();
}

// `_secondsDown` is from the last `GoOn`, or 0 if there was none. A plain press and an unfinished
// hold end as canceled.
void InputAction::End() {
  _isUnderWay = false;
  bool isTap =
      _settings.Interaction == Interaction::Tap && _secondsDown <= _settings.Duration && !The<Input>().WasCanceled();
  (isTap ? _performed : _canceled).OnNextEach();
}

}  // namespace engine
