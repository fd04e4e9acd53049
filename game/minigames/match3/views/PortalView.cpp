/*
 * Runs two motions that do not disturb each other: an endless bob, which changes the picture's
 * position, and a flash, which changes only the scales of glow and picture. The bob has a tween of
 * its own beside the sequence of the base class, so a flash doesn't stop it, and falling asleep
 * has to end both.
 */
#include "game/minigames/match3/views/PortalView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(PortalView)

void PortalView::Swell::Fields(engine::Fields& f) {
  f("Scale", Scale);
  f("DelayIn", DelayIn);
  f("DelayOut", DelayOut);
  f("DurationIn", DurationIn);
  f("DurationOut", DurationOut);
  f("EaseIn", EaseIn);
  f("EaseOut", EaseOut);
}

void PortalView::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Heart", Heart);
  f("Light", Light);
  f("Particles", Particles);
  f("Glow", Glow);
  f("GlowSwell", GlowSwell);
  f("PortalSwell", PortalSwell);
}

void PortalView::OnAwake() {
  // Only x is kept, and put back on all three axes, so both parts need an even scale.
  _glowScale = Glow->LocalScale().x;
  _portalScale = Picture->GetTransform().LocalScale().x;
}

void PortalView::OnDisable() {
  EffectView::OnDisable();
  StopIdle();
  if (Glow && Picture) ResetScales();
}

void PortalView::ShowColor(Color color) {
  Heart->Owner().SetActive(true);
  // Each part keeps its own alpha, and takes only the hue.
  for (auto& part : {Heart, Light}) part->Color = {color.R, color.G, color.B, part->Color.A};
}

void PortalView::PlayActivateAnimation() {
  auto sequence = Begin();
  // Starting the sequence has cancelled the last flash, perhaps with the parts still swollen;
  // without this the new one would begin from there.
  ResetScales();
  Particles->Play();
  Insert(*sequence, Glow, _glowScale, GlowSwell);
  Insert(*sequence, Picture, _portalScale, PortalSwell);
}

void PortalView::Insert(Sequence& sequence, const Ref<Component>& part, float scale, const Swell& swell) {
  // Both delays count from the start. By default the picture grows to 1.25 times its scale from
  // 0.1 to 0.6 seconds, and shrinks back from 0.6 to 0.9.
  sequence.Insert(swell.DelayIn, ScaleTo(part, scale * swell.Scale, swell.DurationIn)->SetEase(swell.EaseIn))
      ->Insert(swell.DelayOut, ScaleTo(part, scale, swell.DurationOut)->SetEase(swell.EaseOut));
}

void PortalView::ResetScales() {
  Glow->SetLocalScale(Vec3(_glowScale));
  Picture->GetTransform().SetLocalScale(Vec3(_portalScale));
}

void PortalView::PlayIdle() {
  constexpr float Height = 0.03f, Beat = 0.7f;
  StopIdle();
  Vec3 rest = Picture->GetTransform().LocalPosition();
  _idle = MoveLocalTo(Picture, rest + Vec3(0, Height, 0), Beat)
              ->SetEase(Ease::InOutSine)
              ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

void PortalView::StopIdle() { Cancel(std::exchange(_idle, nullptr)); }

}  // namespace match3
