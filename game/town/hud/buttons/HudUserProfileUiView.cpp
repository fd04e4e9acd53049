/*
 * Shows the player's level and a progress ring, and plays the celebration of a new level. Targets
 * given to PlayProgress wait in one queue, and the tween of each, when it completes, starts the
 * next. SetProgress drops the queue and jumps instead. When disabled, both components bring what
 * is still running to its end, so that nothing comes back half-way.
 */
#include "game/town/hud/buttons/HudUserProfileUiView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/legacy-ui/UIFxEmitter.h"
#include "game/core/view/RoundedFiller.h"

namespace town {

COMPONENT(HudUserProfileIconRewardAnimation)
COMPONENT(HudUserProfileUiView)

void HudUserProfileIconRewardAnimation::Fields(engine::Fields& f) {
  f("Emitter", _emitter);
  f("Portrait", _portrait);
  f("Star", _star);
  f("ShakeCurve", _shakeCurve);
  f("ShakeValue", _shakeValue);
  f("ShakeTime", _shakeTime);
  f("ShakeDuration", _shakeDuration);
  f("ScaleUp", _scaleUp);
  f("ScaleTime", _scaleTime);
  f("ScaleUpDuration", _scaleUpDuration);
  f("ScaleDownDuration", _scaleDownDuration);
  f("RotationValue", _rotationValue);
  f("RotationDuration", _rotationDuration);
}

// It would come back askew, and without its star, if it stopped where it is.
void HudUserProfileIconRewardAnimation::OnDisable() {
  if (_sequence) _sequence->Complete(false);
}

void HudUserProfileIconRewardAnimation::PlayRewardAnimation() {
  _emitter->ResetFx();
  // The sequence before is finished first, so that the star's angles read below are those of a
  // full spin and not of one cut short.
  if (_sequence) _sequence->Complete(false);
  // Only after that, since finishing the old sequence leaves the star at scale 1.
  _star->SetLocalScale(Vec3(0));
  _sequence = New<Sequence>()
                  ->Insert(_shakeTime, RotateLocalTo(_portrait, _shakeValue, _shakeDuration)->SetEase(_shakeCurve))
                  ->Insert(_shakeTime + _shakeDuration, RotateLocalTo(_portrait, Vec3(0), _shakeDuration))
                  ->Insert(_scaleTime, this, [this] { _emitter->EmitFx(); })
                  ->Insert(_scaleTime, ScaleTo(_portrait, _scaleUp, _scaleUpDuration))
                  ->Insert(_scaleTime, SpinLocalTo(_star, _star->LocalAngles() + _rotationValue, _rotationDuration))
                  ->Insert(_scaleTime, ScaleTo(_star, 1, _rotationDuration))
                  ->Insert(_scaleTime + _scaleUpDuration, ScaleTo(_portrait, 1, _scaleDownDuration));
}

void HudUserProfileUiView::Fields(engine::Fields& f) {
  HudButtonUiView::Fields(f);
  f("AvatarImage", AvatarImage);
  f("ProgressImage", ProgressImage);
  f("IconRewardAnimation", IconRewardAnimation);
  f("LevelText", _levelText);
  f("ProgressEase", _progressEase);
  f("ProgressDurationNormalized", _progressDurationNormalized);
  f("ProgressDurationMin", _progressDurationMin);
}

void HudUserProfileUiView::OnDisable() {
  HudButtonUiView::OnDisable();
  if (!_progressQueue.empty() && ProgressImage) SetProgress(_progressQueue.back());
}

void HudUserProfileUiView::SetLevel(int level) { _levelText->SetText(std::to_string(std::max(0, level))); }

void HudUserProfileUiView::SetProgress(float progress) {
  // The tween goes before the queue is emptied, because its completion pops the front.
  Cancel(_progressTween);
  _progressQueue.clear();
  ProgressImage->SetFillAmount(std::clamp(progress, 0.0f, 1.0f));
}

void HudUserProfileUiView::PlayProgress(float progress) {
  _progressQueue.push_back(std::clamp(progress, 0.0f, 1.0f));
  // The running target stays at the front until its tween is done, so a size of one means that
  // nothing was under way.
  if (_progressQueue.size() == 1) PlayNextProgress();
}

void HudUserProfileUiView::PlayNextProgress() {
  // With the ring at 0.75 and then 1 and 0.25 queued, it fills the last quarter, is emptied here,
  // and fills to 0.25. At a normalized duration of 2 each step takes 0.5, unless the minimum is
  // longer.
  if (ProgressImage->FillAmount() >= 1) ProgressImage->SetFillAmount(0);
  float target = _progressQueue.front();
  float duration =
      std::max(_progressDurationMin, _progressDurationNormalized * std::abs(target - ProgressImage->FillAmount()));
  _progressTween = Tween::To(ProgressImage, &RoundedFiller::FillAmount, &RoundedFiller::SetFillAmount, target, duration)
                       ->SetEase(_progressEase)
                       ->OnComplete(this, [this, target] {
                         // Set to the exact target, as the test for a full ring in the next step
                         // relies on it.
                         ProgressImage->SetFillAmount(target);
                         _progressQueue.pop_front();
                         if (!_progressQueue.empty()) PlayNextProgress();
                       });
}

}  // namespace town
