/*
 * Plays the two halves of a reward's way as tween sequences on one canvas group. PlayShow puts
 * picture, opacity, scale and place back to their start and moves the group to its anchor;
 * PlayHide drops the picture and lets the group rise and fade. Both keep their sequence in the
 * same field and cancel the one before, so a late show can't pull against a hide.
 */
#include "game/town/rewards/fx/RewardFxView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(RewardFxView)

void RewardFxView::Fields(engine::Fields& f) {
  f("IconImage", IconImage);
  f("AmountText", AmountText);
  f("Particles", Particles);
  f("MostParticles", MostParticles);
  f("Origin", _origin);
  f("GrowsIn", _growsIn);
  f("MoveStartPosition", _moveStartPosition);
  f("MoveEase", _moveEase);
  f("Overshoot", _overshoot);
  f("MoveDuration", _moveDuration);
  f("MoveDelay", _moveDelay);
  f("LiftUpHeight", _liftUpHeight);
  f("FadeDuration", _fadeDuration);
}

void RewardFxView::OnDisable() { Cancel(_tween); }

Ref<Tween> RewardFxView::PlayShow(int index) {
  Cancel(_tween);
  IconImage->SetAlpha(1);
  _origin->Alpha = 1;
  RectOf(*_origin).SetLocalScale(Vec3(_growsIn ? 0 : 1));
  RectOf(*_origin).SetAnchoredPosition(_moveStartPosition);
  _tween = New<Sequence>()
               ->AppendInterval(_moveDelay * float(index))
               ->Append(MoveAnchoredTo(_origin, {0, 0}, _moveDuration)->SetEase(_moveEase, _overshoot))
               ->Join(ScaleTo(_origin, 1, _moveDuration)->SetEase(_moveEase, _overshoot));
  return _tween;
}

Ref<Tween> RewardFxView::PlayHide() {
  Cancel(_tween);
  IconImage->SetAlpha(0);
  _tween = New<Sequence>()
               ->Append(FadeTo(_origin, 0, _fadeDuration)->SetEase(Ease::InQuad))
               ->Join(MoveAnchoredTo(_origin, AxisY, _liftUpHeight, _fadeDuration));
  return _tween;
}

}  // namespace town
