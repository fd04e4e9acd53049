/*
 * Prepares and builds the tween sequence that reveals a reward. ResetToHide puts the veil, the
 * reward and its pieces into their starting pose, and GetRewardSequence tweens on from there, so
 * the reset has to come first. PigeonUIView::ShowReward calls them in that order and keeps the
 * sequence for cancelling.
 */
#include "game/town/attractions/pigeon/PigeonRewardUiAnimation.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"

namespace town::attractions {

COMPONENT(PigeonRewardUiAnimation)

void PigeonRewardUiAnimation::MoveAnimationStep::Fields(engine::Fields& f) {
  f("Transform", Transform);
  f("Keys", Keys);
  f("Ease", Ease);
  f("Duration", Duration);
  f("Overshoot", Overshoot);
}

void PigeonRewardUiAnimation::Fields(engine::Fields& f) {
  f("Background", _background);
  f("BackgroundShowAlpha", _backgroundShowAlpha);
  f("FadeBackgroundDuration", _fadeBackgroundDuration);
  f("FadeBackgroundEase", _fadeBackgroundEase);
  f("RewardCanvasGroup", _rewardCanvasGroup);
  f("RewardFadeDuration", _rewardFadeDuration);
  f("RewardFadeEase", _rewardFadeEase);
  f("MoveSteps", _moveSteps);
}

void PigeonRewardUiAnimation::ResetToHide() {
  _background->SetAlpha(0);
  _rewardCanvasGroup->Alpha = 0;
  // Key 0 is the starting position and key 1 the final one, so the Keys of each step need at least
  // these two.
  for (auto& step : _moveSteps) step.Transform->SetAnchoredPosition(step.Keys->Get(0));
}

Ref<Sequence> PigeonRewardUiAnimation::GetRewardSequence() {
  auto sequence = New<Sequence>();
  sequence->Join(FadeTo(_background, _backgroundShowAlpha, _fadeBackgroundDuration)->SetEase(_fadeBackgroundEase));
  sequence->Join(FadeTo(_rewardCanvasGroup, 1, _rewardFadeDuration)->SetEase(_rewardFadeEase));
  for (auto& step : _moveSteps) {
    sequence->Join(
        MoveAnchoredTo(step.Transform, step.Keys->Get(1), step.Duration)->SetEase(step.Ease, step.Overshoot));
  }
  return sequence;
}

}  // namespace town::attractions
