/*
 * Shows and hides the content of a dialogue by moving all its animation targets along one time,
 * where 1 is hidden and 0 is shown. Play runs that time in either direction, and ManualAnimation
 * sets it without a tween.
 */
#include "game/legacy/dialogues/InfoDialogueContent.h"

#include "engine/canvas/Image.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace legacy {

COMPONENT(InfoDialogueContent)

void InfoDialogueContent::Fields(engine::Fields& f) {
  f("ButtonText", _buttonText);
  f("Bubble", _bubble);
  f("AnimationTargets", _animationTargets);
  f("AnimationTime", AnimationTime);
  f("ShowCurve", _showCurve);
  f("HideCurve", _hideCurve);
  f("AnalyticsMessage", _analyticsMessage);
}

void InfoDialogueContent::Init() { _bubble->Owner().SetActive(false); }

void InfoDialogueContent::PlayShowAnimation(Callback onComplete) {
  Play(1, 0, _showCurve, [this, onComplete = std::move(onComplete)] {
    // Input is let in only when the content is fully there, and before the caller is told.
    SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void InfoDialogueContent::PlayHideAnimation(Callback onComplete) {
  // Input is shut off at the start, not at the end, so nothing can be pressed on the way out.
  SetInteractable(false);
  Play(0, 1, _hideCurve, std::move(onComplete));
}

void InfoDialogueContent::ManualAnimation(int pose) {
  Cancel(_tween);
  ApplyTime(float(pose));
}

void InfoDialogueContent::Play(float from, float to, const Curve& curve, Callback onComplete) {
  Cancel(_tween);
  // Puts the targets in the first pose now, without waiting for the tween's first step.
  ApplyTime(from);
  _tween = Tween::FromTo(this, from, to, AnimationTime, [this](float time) { ApplyTime(time); })
               ->SetEase(curve)
               ->OnComplete(this, std::move(onComplete));
}

void InfoDialogueContent::ApplyTime(float time) {
  for (auto& targets : _animationTargets) targets->ApplyTime(time, false);
}

}  // namespace legacy
