/*
 * Holds the badge's animation data and builds its tweens, while the bar itself is left to the
 * progress widget. A show starts from SetProgress and ResetToHide; the sequences for coming,
 * filling and going are then played one after another by the caller. Camera distance acts on a
 * transform of its own, so it doesn't disturb the pose that the steps animate.
 */
#include "game/town/map/districts/progress/DistrictProgressUiView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/town/map/districts/progress/DistrictProgressWidget.h"

namespace town::map {

void AnimationStep::Fields(engine::Fields& f) {
  f("EndPosLocal", EndPosLocal);
  f("EndAlpha", EndAlpha);
  f("EndEulerAngles", EndEulerAngles);
  f("EndScale", EndScale);
  f("MoveOvershoot", MoveOvershoot);
  f("ScaleOvershoot", ScaleOvershoot);
  f("MoveEase", MoveEase);
  f("RotateEase", RotateEase);
  f("ScaleEase", ScaleEase);
  f("FadeEase", FadeEase);
  f("Duration", Duration);
}

COMPONENT(DistrictProgressUiView)

void DistrictProgressUiView::Fields(engine::Fields& f) {
  f("Root", _root);
  f("CanvasGroup", _canvasGroup);
  f("AnimatedTransform", _animatedTransform);
  f("FillDurationPerPercent", _fillDurationPerPercent);
  f("FillStartDelay", _fillStartDelay);
  f("FillShowDuration", _fillShowDuration);
  f("FlashTimeOffset", _flashTimeOffset);
  f("FillCurve", _fillCurve);
  f("ShowAnimationSteps", _showAnimationSteps);
  f("HideAnimationSteps", _hideAnimationSteps);
  f("ScaleRoot", _scaleRoot);
  f("ScaleCurve", _scaleCurve);
  f("MinDistance", _minDistance);
  f("MaxDistance", _maxDistance);
  f("MinScale", _minScale);
  f("MaxScale", _maxScale);
  f("ProgressWidget", _progressWidget);
}

void DistrictProgressUiView::SetProgress(float progress, std::span<const std::string> tags) {
  _progressWidget->SetFillAmount(progress);
  _progressWidget->SetSegmentFillAmount(progress);
  _progressWidget->SetTags(tags);
}

// Nearness is 0 at the greatest distance and 1 at the least, and both differences are negative in
// between. With 50 and 150 as limits, a distance of 100 gives (100 - 150) / (50 - 150) = 0.5.
// Equal limits give 0 instead of a division by zero.
void DistrictProgressUiView::SetCameraDistance(float distance) {
  float range = _minDistance - _maxDistance;
  float nearness = range == 0 ? 0 : std::clamp((distance - _maxDistance) / range, 0.0f, 1.0f);
  _scaleRoot->SetLocalScale(Mix(_minScale, _maxScale, std::clamp(_scaleCurve.At(nearness), 0.0f, 1.0f)));
}

void DistrictProgressUiView::ResetToHide() {
  // Throws if there are no show steps. The first step then moves nothing, as the badge is already
  // in its pose, but it can still fade it in.
  auto& first = _showAnimationSteps.at(0);
  _animatedTransform->SetLocalPosition(first.EndPosLocal);
  _animatedTransform->SetLocalAngles(first.EndEulerAngles);
  _animatedTransform->SetLocalScale(Vec3(first.EndScale));
  _canvasGroup->Alpha = 0;
}

Ref<Tween> DistrictProgressUiView::GetFillSequence(float from, float to) {
  // The time follows the share of the bar, in either direction: from 0.2 to 0.6 at 2 seconds for
  // the whole bar takes 0.8 seconds.
  float duration = std::abs(to - from) * _fillDurationPerPercent;
  auto fill = Tween::FromTo(this, from, to, duration, [this](float now) { _progressWidget->SetFillAmount(now); });
  auto sequence = New<Sequence>()->Append(fill->SetEase(_fillCurve));
  if (auto change = _progressWidget->GetSegmentFillAmountSequence(from, to)) {
    // A negative offset starts the change before the filling ends, such as 0.8 - 0.3 = 0.5
    // seconds, but not before the filling begins.
    sequence->Insert(std::max(0.0f, duration + _flashTimeOffset), change);
  }
  // The delay is prepended last, so the time given to Insert counts from the start of the filling.
  return sequence->PrependInterval(_fillStartDelay)->AppendInterval(_fillShowDuration);
}

Ref<Tween> DistrictProgressUiView::GetStepsSequence(const std::vector<AnimationStep>& steps) {
  auto sequence = New<Sequence>();
  for (auto& step : steps) {
    float duration = step.Duration;
    // The move is appended and the other three join it with the same duration, so a step begins
    // when the one before has ended.
    sequence
        ->Append(
            MoveLocalTo(_animatedTransform, step.EndPosLocal, duration)->SetEase(step.MoveEase, step.MoveOvershoot))
        ->Join(RotateLocalTo(_animatedTransform, step.EndEulerAngles, duration)->SetEase(step.RotateEase))
        ->Join(ScaleTo(_animatedTransform, step.EndScale, duration)->SetEase(step.ScaleEase, step.ScaleOvershoot))
        ->Join(FadeTo(_canvasGroup, step.EndAlpha, duration)->SetEase(step.FadeEase));
  }
  return sequence;
}

}  // namespace town::map
