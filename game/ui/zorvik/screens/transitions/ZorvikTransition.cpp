/*
 * Keeps one reusable tween that counts a value from 0 to 1 and can be run either way, restarted or
 * put anywhere. Init makes it through the virtual CacheTween, and playing or setting a value needs
 * it to exist. Each new play or set value raises a shared counter, by which a delayed watch knows
 * whether the opening it was started for is still the current one. Progress and arrivals go out
 * through subjects, arrivals also through the caller's callback.
 */
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

#include "engine/tweens/Tweens.h"
#include "game/analytics/older/SystemAnalytics.h"

namespace ui::zorvik {

COMPONENT(ZorvikTransition)

void ZorvikTransition::Fields(engine::Fields& f) {
  f("AnimationTime", _animationTime);
  f("AutoInit", _autoInit);
  f("Target", _target);
  f("AutoEnableTarget", AutoEnableTarget);
  f("AutoDisableTarget", AutoDisableTarget);
}

void ZorvikTransition::OnAwake() {
  if (_autoInit) Init();
}

void ZorvikTransition::OnDestroy() { Cancel(_tween); }

void ZorvikTransition::Init() {
  if (!Cached()) CacheTween();
}

void ZorvikTransition::CacheTween() {
  Keep(ValueTween());
  TellProgress();
}

Ref<Tween> ZorvikTransition::ValueTween() {
  auto follow = [this](float value) { _transitionValue = value; };
  return Tween::FromTo(this, 0, 1, _animationTime, follow)->SetEase(Ease::Linear);
}

void ZorvikTransition::Keep(const Ref<Tween>& tween) {
  Cancel(_tween);
  // Going back to the start settles from where everything moves.
  _tween = tween->SetAutoKill(false)->Rewind();
  _transitionValue = 0;
}

void ZorvikTransition::TellProgress() {
  _tween->OnPlay(this, [this] { _played.OnNext(); });
  _tween->OnPause(this, [this] { _paused.OnNext(); });
  _tween->OnUpdate(this, [this] {
    _linkUpdated.OnNext(_transitionValue);
    _updated.OnNext();
  });
}

void ZorvikTransition::PlayForward(bool rewind, Callback onComplete, Callback onFailed) {
  Watch(++_play, std::move(onFailed));
  if (AutoEnableTarget) Target().Owner().SetActive(true);

  // The rewind handler goes before the rewinding itself. One left over from PlayBackward would
  // otherwise run here and could switch the target off again.
  _tween->Pause()->OnRewind(this, {});
  if (rewind) _tween->Rewind();
  auto arrived = [this, onComplete = std::move(onComplete)] {
    _completed.OnNext();
    TryInvoke(onComplete);
  };
  // With 0.5 seconds, everything from 0.49 on counts as there, so no tween is started for a rest
  // too small to see.
  if (_tween->Position() < _animationTime - CompleteThreshold) {
    _tween->OnComplete(this, std::move(arrived))->Play();
    return;
  }
  // The handler is emptied before the jump, so the arrival is told once, by the direct call below.
  _tween->OnComplete(this, {})->Goto(_animationTime);
  arrived();
}

void ZorvikTransition::PlayBackward(bool complete, Callback onComplete) {
  // A watch from an earlier opening now finds another number and ends without reporting a failure.
  ++_play;
  _tween->Pause()->OnComplete(this, {});
  if (complete) _tween->Complete();
  auto arrived = [this, onComplete = std::move(onComplete)] {
    if (AutoDisableTarget) Target().Owner().SetActive(false);
    _rewound.OnNext();
    TryInvoke(onComplete);
  };
  if (_tween->Position() > CompleteThreshold) {
    _tween->OnRewind(this, std::move(arrived))->PlayBackwards();
    return;
  }
  _tween->OnRewind(this, {})->Goto(0);
  arrived();
}

void ZorvikTransition::SetValue(float value, bool withCallbacks) {
  ++_play;
  Callback completed, rewound;
  if (withCallbacks) {
    completed = [this] { _completed.OnNext(); };
    rewound = [this] { _rewound.OnNext(); };
  }
  // Goto takes seconds: with a time of 0.5, a value of 0.5 goes to 0.25. Both handlers are
  // replaced first, which drops those of an unfinished play.
  _tween->OnComplete(this, completed)->OnRewind(this, rewound)->Goto(_animationTime * value);
}

void ZorvikTransition::Stop() {
  // The counter stays as it is, so an opening that is stopped midway is still reported as failed.
  if (_tween) _tween->Pause();
}

Task<> ZorvikTransition::Watch(int play, Callback onFailed) {
  // A tenth more than the tween needs: 0.55 seconds for one of 0.5.
  co_await Delay(_animationTime * 1.1f);
  // The timers of a frame come before its tweens, and the last step of this one may be among them.
  co_await Yield(FramePhase::LateUpdate);
  bool isShown = _tween->IsComplete() && IsRunning();
  if (HasEnded() || play != _play || isShown) co_return;

  auto& name = Owner().Name();
  Log::Warning("Something went wrong with open screen: {}", name);
  analytics::SendOpenScreenAnalyticsEvent(name);
  TryInvoke(onFailed);
}

}  // namespace ui::zorvik
