/*
 * Start sets targets without a duration at once and puts the others into one sequence, whose
 * updates place the camera. The end of the sequence, or a touch if allowed, leads to Complete;
 * disposal before that leads to OnInterrupted. The shared flag lets only one of the two callbacks
 * run, and once.
 */
#include "game/town/camera/TweenControlLogic.h"

#include "engine/streams/Timers.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"

namespace town {

template <class T>
void TweenControlLogic::Move(const Ref<Property<T>>& value, const CameraTween<T>& tween) {
  if (tween.Duration <= 0) return value->Set(tween.Target);
  if (!_sequence) _sequence = New<Sequence>();
  auto get = [value] { return value->Value(); };
  auto set = [value](T now) { value->Set(now); };
  _sequence->Join(Tween::To(this, get, set, tween.Target, tween.Duration)->SetEase(tween.TweenParams));
}

void TweenControlLogic::Start() {
  if (_config.PositionTween) Move(_rig.Transform->Position(), *_config.PositionTween);
  if (_config.DistanceTween) Move(_rig.Transform->Distance(), *_config.DistanceTween);
  // Nothing takes time, so OnComplete is called before Start returns.
  if (!_sequence) return Complete();

  _sequence->OnUpdate(this, [this] { _rig.Transform->Update(); })->OnComplete(this, [this] { Complete(); });
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_config.CompleteByTouch && _rig.Touches->IsTouched()) Complete();
  }));
}

void TweenControlLogic::Complete() {
  // The flag is set before the callback, which may switch modes and dispose of this; OnDispose
  // then reports no interruption.
  if (std::exchange(_isOver, true)) return;
  Cancel(std::exchange(_sequence, {}));
  _rig.Transform->Update();
  TryInvoke(_config.OnComplete);
}

void TweenControlLogic::OnDispose() {
  Cancel(std::exchange(_sequence, {}));
  if (!std::exchange(_isOver, true)) TryInvoke(_config.OnInterrupted);
}

}  // namespace town
