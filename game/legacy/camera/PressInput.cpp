/*
 * Runs what all kinds of press share: the start remembers place and time, and then each frame and
 * the release are handed to the derived class until it performs or cancels.
 */
#include "game/legacy/camera/PressInput.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/core/input/InputUtils.h"

namespace legacy {

PressInput::PressInput(const Ref<ActionMap>& actions, const Ref<ITouchInput>& touch, float seconds)
    : _seconds(seconds), _position(actions->At("Position")), _actions(actions), _touch(touch) {
  auto& press = actions->At("Press");
  AddTo(this, press.Started().Subscribe([this] { Start(); }));
  AddTo(this, press.Canceled().Subscribe([this] {
    if (_isWaiting) OnReleased();
  }));
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_isWaiting) OnFrame();
  }));
}

void PressInput::Start() {
  _isWaiting = true;
  _pressedPos = Position();
  _pressedTime = The<Clock>().RealTime();
  _started.OnNext(_pressedPos);
}

void PressInput::End(const Subject<Vec2>& event) {
  // Cleared before the event goes out, so that each press is decided once: a tap canceled for its
  // length isn't judged again when the finger is lifted. The event tells the place at the end, not
  // at the start.
  _isWaiting = false;
  event.OnNext(Position());
}

bool PressInput::IsNear() const {
  constexpr float Radius = 20;
  return InputUtils::IsInRadius(_pressedPos, Position(), Radius);
}

bool PressInput::IsOverUi() const { return InputUtils::IsPointerOverUi(Position()); }

float PressInput::Elapsed() const { return float(The<Clock>().RealTime() - _pressedTime); }

}  // namespace legacy
