/*
 * Runs a time between 0 and 1 and hands it to every target. Playing and immediate placing both go
 * through `PutTo`, which cancels the old tween before it sets a pose.
 */
#include "game/ui/town-common/WidgetShowHideAnimationLogic.h"

#include "engine/tweens/Tweens.h"
#include "game/ui/quor/animation/Targets.h"

namespace ui::town {

void WidgetShowHideAnimationLogic::OnDispose() { Cancel(_tween); }

void WidgetShowHideAnimationLogic::Play(float from, float to, float duration, const Curve& curve, Callback completed) {
  // Sets the first pose at once, so the start doesn't depend on when the tween first updates.
  PutTo(from);
  _tween = Tween::FromTo(this, from, to, duration, [this](float time) { ApplyTime(time); })
               ->SetEase(curve)
               ->OnComplete(this, std::move(completed));
}

void WidgetShowHideAnimationLogic::CompleteAnimation(bool withCallbacks) {
  if (_tween) _tween->Complete(withCallbacks);
}

void WidgetShowHideAnimationLogic::PutTo(float time) {
  Cancel(_tween);
  ApplyTime(time);
}

void WidgetShowHideAnimationLogic::ApplyTime(float time) {
  for (auto& targets : _ctx.AnimationTargets) targets->ApplyTime(time);
}

}  // namespace ui::town
