/*
 * Moves a rect between two anchored positions with one tween at a time. Showing and hiding both go
 * through `Slide`, which replaces the running tween and starts from the present position, so a
 * hide begun halfway through a show turns back from there. Keeping the tween in a field lets it be
 * completed early, or cancelled when the component is disabled.
 */
#include "game/ui/town-common/SimpleShowHideAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace ui::town {

COMPONENT(SimpleShowHideAnimation)

void SimpleShowHideAnimation::Fields(engine::Fields& f) {
  f("AnimatedRect", _animatedRect);
  f("PositionKeys", _positionKeys);
  f("ShowEase", _showEase);
  f("ShowDuration", _showDuration);
  f("HideEase", _hideEase);
  f("HideDuration", _hideDuration);
  f("IgnoreTimeScale", _ignoreTimeScale);
}

void SimpleShowHideAnimation::OnDisable() { Cancel(_tween); }

void SimpleShowHideAnimation::Slide(int key, float duration, const quor::TweenEase& ease, Callback completed) {
  constexpr float Overshoot = 0.8f;
  // Otherwise two tweens would write the same position.
  Cancel(_tween);
  _tween = MoveAnchoredTo(_animatedRect, _positionKeys->Get(key), duration)
               ->SetEase(ease, Overshoot)
               ->SetTime(_ignoreTimeScale ? TimeKind::Real : TimeKind::Game)
               ->OnComplete(this, std::move(completed));
}

void SimpleShowHideAnimation::CompleteAnimation(bool withCallbacks) {
  if (_tween) _tween->Complete(withCallbacks);
}

void SimpleShowHideAnimation::ResetToHide() { _animatedRect->SetAnchoredPosition(_positionKeys->Get(0)); }

void SimpleShowHideAnimation::ApplyTime(float time) {
  // Without a rect or keys this does nothing.
  if (_animatedRect && _positionKeys) _animatedRect->SetAnchoredPosition(_positionKeys->Lerp(0, 1, time));
}

}  // namespace ui::town
