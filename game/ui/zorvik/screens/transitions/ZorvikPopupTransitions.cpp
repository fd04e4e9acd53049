/*
 * Builds the tweens that move the window of a sheet between its poses. Each CacheTween puts the
 * window at the start of its way, joins the moves with the value tween in one sequence and hands
 * that to Keep. All parts start at 0 and share the same duration and ease, so they run side by
 * side.
 */
#include "game/ui/zorvik/screens/transitions/ZorvikPopupTransitions.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/tweens/TransformTweens.h"
#include "game/ui/zorvik/animation/Targets.h"

namespace ui::zorvik {

COMPONENT(ZorvikPopupShowTransition)
COMPONENT(ZorvikPopupBackTransition)

void ZorvikPopupTransition::Fields(engine::Fields& f) {
  ZorvikTransition::Fields(f);
  f("AnimationTargets", _animationTargets);
  f("OverrideEase", _overrideEase);
}

Easing ZorvikPopupTransition::EaseOfWindow() const {
  Easing ease = _overrideEase;
  return ease.IsSet() ? ease : Easing(_animationTargets->Curve());
}

void ZorvikPopupShowTransition::ChangeIndices(Pose shown, Pose hidden) {
  // Read before CacheTween replaces the sequence, and set again on the new one. That also takes
  // the window from the start pose, where CacheTween leaves it, to its place on the way.
  float value = TransitionValue();
  _shown = shown;
  _hidden = hidden;
  CacheTween();
  SetValue(value);
}

void ZorvikPopupShowTransition::CacheTween() {
  auto& window = Window();
  // The move is told only its end, so the window has to stand at the start when it is built.
  window->GetRect().SetAnchoredPosition(Vec2(window->GetValue(_hidden)));
  auto move = MoveAnchoredTo(window, Vec2(window->GetValue(_shown)), AnimationTime())->SetEase(EaseOfWindow());
  Keep(New<Sequence>()->Insert(0, ValueTween())->Insert(0, move));
}

void ZorvikPopupBackTransition::Fields(engine::Fields& f) {
  ZorvikPopupTransition::Fields(f);
  f("WindowBackground", _windowBackground);
  f("RawControl", _rawControl);
  f("FrontColor", _frontColor);
  f("BackColor", _backColor);
  f("FrontControlColor", _frontControlColor);
  f("BackControlColor", _backControlColor);
  f("FrontScale", _frontScale);
  f("BackScale", _backScale);
}

void ZorvikPopupBackTransition::CacheTween() {
  auto& window = Window();
  auto& rect = window->GetRect();
  // Building the tweens puts the window into its front look. Position, scale and background colour
  // are noted here and put back at the end, so a sheet that is closed or on its way doesn't jump
  // to the front pose.
  Vec2 position = rect.AnchoredPosition();
  Vec3 scale = rect.LocalScale();
  Color color = _windowBackground->GetColor();

  rect.SetAnchoredPosition(Vec2(window->GetValue(Front)));
  rect.SetLocalScale(_frontScale);
  _windowBackground->SetColor(_frontColor);
  auto sequence = New<Sequence>();
  auto add = [&](const Ref<Tween>& tween) { sequence->Insert(0, tween->SetEase(EaseOfWindow())); };
  sequence->Insert(0, ValueTween());
  add(MoveAnchoredTo(window, Vec2(window->GetValue(Back)), AnimationTime()));
  add(ScaleTo(window, _backScale, AnimationTime()));
  add(ColorTo(_windowBackground, _backColor, AnimationTime()));
  if (_rawControl) {
    _rawControl->SetColor(_frontControlColor);
    add(ColorTo(_rawControl, _backControlColor, AnimationTime()));
  }
  Keep(sequence);

  rect.SetAnchoredPosition(position);
  rect.SetLocalScale(scale);
  _windowBackground->SetColor(color);
}

}  // namespace ui::zorvik
