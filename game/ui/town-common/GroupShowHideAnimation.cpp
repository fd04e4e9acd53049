/*
 * Moves a single time between 0 and 1 with a tween and hands it to each of the targets, which turn
 * it into their own poses. Playing, resetting and completing all act on that one tween and time.
 */
#include "game/ui/town-common/GroupShowHideAnimation.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/animation/Targets.h"

namespace ui::town {

COMPONENT(GroupShowHideAnimation)

void GroupShowHideAnimation::Fields(engine::Fields& f) {
  f("Targets", _targets);
  f("ShowEase", _showEase);
  f("ShowDuration", _showDuration);
  f("HideEase", _hideEase);
  f("HideDuration", _hideDuration);
  f("Overshoot", _overshoot);
  f("ResetBeforePlay", _resetBeforePlay);
  f("Time", _time);
}

void GroupShowHideAnimation::OnDisable() { Cancel(_tween); }

void GroupShowHideAnimation::PlayShow(Callback completed) {
  if (_resetBeforePlay) ResetToHide();
  Play(1, _showDuration, _showEase, std::move(completed));
}

void GroupShowHideAnimation::PlayHide(Callback completed) {
  if (_resetBeforePlay) ResetToShow();
  Play(0, _hideDuration, _hideEase, std::move(completed));
}

void GroupShowHideAnimation::Play(float time, float duration, const quor::TweenEase& ease, Callback completed) {
  Cancel(_tween);
  // Starts from the present time and uses the full duration whatever the distance: hiding from 0.5
  // over 1 second is at 0.25 after half a second with an even ease.
  _tween = Tween::To(
               this, [this] { return _time; }, [this](float now) { ApplyTime(now); }, time, duration)
               ->SetEase(ease, _overshoot)
               ->OnComplete(this, std::move(completed));
}

void GroupShowHideAnimation::CompleteAnimation(bool withCallbacks) {
  if (_tween) _tween->Complete(withCallbacks);
}

void GroupShowHideAnimation::ResetTo(float time) {
  // A tween still running would overwrite the new time at its next step.
  Cancel(_tween);
  ApplyTime(time);
}

void GroupShowHideAnimation::ApplyTime(float time) {
  // Kept because the next Play starts from it.
  _time = time;
  for (auto& targets : _targets) targets->ApplyTime(time);
}

}  // namespace ui::town
