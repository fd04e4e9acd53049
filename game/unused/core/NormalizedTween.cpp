/*
 * Moves one linear tween back and forth and copies its value into a property. The tween isn't
 * killed when it arrives, so it can be played again until `OnDispose` ends it.
 */
#include "game/unused/core/NormalizedTween.h"

namespace core {

NormalizedTween::NormalizedTween(float duration) : _duration(duration) {
  auto follow = [time = _normalizedTime](float value) { time->Set(value); };
  _tween = Tween::FromTo(this, 0, 1, duration, follow)->SetEase(Ease::Linear)->SetAutoKill(false)->Pause();
}

void NormalizedTween::OnDispose() { _tween->Kill(); }

void NormalizedTween::Play(std::function<void()> onComplete) {
  _tween->Pause();
  // With a duration of 2 seconds, a position of 1.99 or more counts as arrived.
  if (_tween->Position() < _duration - CompleteThreshold) {
    _tween->OnComplete(this, std::move(onComplete))->Play();
    return;
  }
  SetValue(1, false);
  if (onComplete) onComplete();
}

void NormalizedTween::PlayReverse(std::function<void()> onComplete) {
  _tween->Pause();
  if (_tween->Position() > CompleteThreshold) {
    _tween->OnRewind(this, std::move(onComplete))->PlayBackwards();
    return;
  }
  SetValue(0, false);
  if (onComplete) onComplete();
}

void NormalizedTween::Stop() { _tween->Pause(); }

void NormalizedTween::SetValue(float value, bool notify) {
  // The callbacks go before the jump, so that landing on an end calls nobody.
  _tween->OnComplete(this, {})->OnRewind(this, {})->Goto(_duration * value);
  notify ? _normalizedTime->SetAndNotify(value) : _normalizedTime->Set(value);
}

}  // namespace core
