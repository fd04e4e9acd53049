/*
 * Draws a mission's progress as a ring and plays its completion. ProgressView scales and turns the
 * whole ring, and leaves the fill, the checkmark and the shadow to MissionsProgressWidgetView.
 * Both have a ResetAnimation that jumps to the start or the end, and a tween that plays the way
 * between.
 */
#include "game/town/missions/parts/ProgressView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/view/RoundedFiller.h"

namespace town::missions {

COMPONENT(MissionsProgressWidgetView)
COMPONENT(ProgressView)

void MissionsProgressWidgetView::Fields(engine::Fields& f) {
  f("ProgressRing", _progressRing);
  f("CompletedCanvasGroup", _completedCanvasGroup);
  f("ShadowImage", _shadowImage);
  f("ShadowFinalAlpha", _shadowFinalAlpha);
  f("CheckmarkRoot", _checkmarkRoot);
  f("CheckMarkStartRotation", _checkMarkStartRotation);
  f("CheckmarkAnimationDelay", _checkmarkAnimationDelay);
  f("CheckmarkScaleDuration", _checkmarkScaleDuration);
  f("CheckmarkRotationDuration", _checkmarkRotationDuration);
  f("CheckmarkScaleCurve", _checkmarkScaleCurve);
  f("CheckmarkRotationCurve", _checkmarkRotationCurve);
}

void MissionsProgressWidgetView::SetTint(Color tint) { _progressRing->SetColor(tint); }

void MissionsProgressWidgetView::SetProgress(float progress) {
  SetCompletedAlpha(progress >= 1 ? 1 : 0);
  _progressRing->SetFillAmount(std::clamp(progress, 0.0f, 1.0f));
}

void MissionsProgressWidgetView::SetCompletedAlpha(float alpha) { _completedCanvasGroup->Alpha = alpha; }

// Leaves the fill of the ring and the completed layer alone; ProgressView resets that layer
// itself.
void MissionsProgressWidgetView::ResetAnimation(bool toCompleted) {
  _checkmarkRoot->SetLocalScale(Vec3(toCompleted ? 1 : 0));
  _checkmarkRoot->SetLocalAngles(toCompleted ? Vec3(0) : _checkMarkStartRotation);
  if (_shadowImage) _shadowImage->SetAlpha(toCompleted ? _shadowFinalAlpha : 0);
}

// Rotation and scale start together after the delay, each with its own duration and curve.
Ref<Tween> MissionsProgressWidgetView::GetCheckmarkSequence() {
  auto sequence =
      New<Sequence>()
          ->AppendInterval(_checkmarkAnimationDelay)
          ->Append(RotateLocalTo(_checkmarkRoot, Vec3(0), _checkmarkRotationDuration)->SetEase(_checkmarkRotationCurve))
          ->Join(ScaleTo(_checkmarkRoot, 1, _checkmarkScaleDuration)->SetEase(_checkmarkScaleCurve));
  if (!_shadowImage) return sequence;
  // The shadow has no timing of its own; it borrows the duration and curve of the rotation.
  return sequence->Join(
      FadeTo(_shadowImage, _shadowFinalAlpha, _checkmarkRotationDuration)->SetEase(_checkmarkRotationCurve));
}

void ProgressView::Fields(engine::Fields& f) {
  f("ProgressWrapper", _progressWrapper);
  f("ProgressTransform", _progressTransform);
  f("ProgressScaleKeys", _progressScaleKeys);
  f("ProgressRotateKeys", _progressRotateKeys);
  f("Delay", _delay);
  f("ProgressFillDuration", _progressFillDuration);
  f("CheckmarkDelay", _checkmarkDelay);
  f("AnimationDuration", _animationDuration);
  f("ProgressFillEase", _progressFillEase);
  f("ProgressScaleEase", _progressScaleEase);
  f("ProgressRotateEase", _progressRotateEase);
  f("AlphaEase", _alphaEase);
}

void ProgressView::SetProgress(float progress, Color tint) {
  _progressWrapper->SetTint(tint);
  _progressWrapper->SetProgress(progress);
}

void ProgressView::ResetAnimation(bool toEnd) {
  // The bool picks the key: false is index 0, true is index 1, so both lists need two entries.
  _progressTransform->SetLocalScale(Vec3(_progressScaleKeys.at(toEnd)));
  _progressTransform->SetLocalAngles(_progressRotateKeys.at(toEnd));
  _progressWrapper->SetCompletedAlpha(toEnd ? 1 : 0);
  _progressWrapper->ResetAnimation(toEnd);
}

Ref<Tween> ProgressView::GetCompleteTween() {
  // Runs when the tween is built, not when it plays, so the ring is already empty during the
  // initial delay.
  _progressWrapper->SetProgress(0);
  auto fill = [this](float share) { _progressWrapper->SetProgress(share); };
  auto stamp = [this](float alpha) { _progressWrapper->SetCompletedAlpha(alpha); };
  // The inserted tweens count from the start of the fill, and the interval prepended last moves
  // everything back. With a _delay of 0.2 and a _checkmarkDelay of 0.5, the fill starts at 0.2 and
  // the scaling, turning and stamping at 0.7.
  return New<Sequence>()
      ->Append(Tween::FromTo(this, 0, 1, _progressFillDuration, fill)->SetEase(_progressFillEase))
      ->Join(_progressWrapper->GetCheckmarkSequence())
      ->Insert(_checkmarkDelay,
               ScaleTo(_progressTransform, _progressScaleKeys.at(1), _animationDuration)->SetEase(_progressScaleEase))
      ->Insert(_checkmarkDelay, RotateLocalTo(_progressTransform, _progressRotateKeys.at(1), _animationDuration)
                                    ->SetEase(_progressRotateEase))
      ->Insert(_checkmarkDelay, Tween::FromTo(this, 0, 1, _animationDuration, stamp)->SetEase(_alphaEase))
      ->PrependInterval(_delay);
}

}  // namespace town::missions
