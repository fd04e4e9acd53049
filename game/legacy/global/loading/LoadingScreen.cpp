/*
 * Covers and uncovers the town by moving clouds while a spinner and a backplate fade. One tween at
 * most is kept in _tween, and both ManualAnimation and Play cancel it first, so the latest call
 * wins. Values and poses count in opposite directions: value 1 and pose 0 both mean fully covered.
 */
#include "game/legacy/global/loading/LoadingScreen.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/global/loading/LoadingClouds.h"

namespace legacy {

COMPONENT(LoadingScreen)

void LoadingScreen::Fields(engine::Fields& f) {
  f("Clouds", _clouds);
  f("Spinner", _spinner);
  f("Backplate", _backplate);
  f("AnimationTime", _animationTime);
}

// A paused game doesn't hold up the clouds. Otherwise they go by its time, which never leaps.
void LoadingScreen::OnLateUpdate() {
  // Once switched, a tween stays on real time even if the game resumes; the next Play makes a new
  // one.
  if (_tween && The<Clock>().TimeScale() == 0) _tween->SetTime(TimeKind::Real);
}

void LoadingScreen::OnDestroy() { Cancel(_tween); }

void LoadingScreen::ManualAnimation(float value) {
  Cancel(std::exchange(_tween, nullptr));
  // The clouds count the other way: value 0.25 puts them at 0.75 of their way out, with the images
  // at alpha 0.25.
  _clouds->ManualAnimation(1 - value);
  for (auto& image : {_spinner, _backplate}) image->SetAlpha(value);
}

void LoadingScreen::PlayShowAnimation(std::function<void()> onComplete) {
  Play(0, [this, onComplete = std::move(onComplete)] {
    SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void LoadingScreen::PlayHideAnimation(std::function<void()> onComplete) { Play(1, std::move(onComplete)); }

void LoadingScreen::Play(int pose, std::function<void()> onComplete) {
  Cancel(_tween);
  // Only the end of a show animation turns this on again, so a screen that is leaving takes no
  // input.
  SetInteractable(false);
  float alpha = float(1 - pose);
  _tween = New<Sequence>()
               ->Join(_clouds->ShowHideAnimationTween(pose, _animationTime))
               ->Join(FadeTo(_spinner, alpha, _animationTime))
               ->Join(FadeTo(_backplate, alpha, _animationTime));
  _tween->OnComplete(this, [this, onComplete = std::move(onComplete)] {
    // Cleared before the callback, which may start another animation whose tween has to be kept.
    _tween = nullptr;
    TryInvoke(onComplete);
  });
}

}  // namespace legacy
