/*
 * Plays the slices of a cube and their common parent on one timeline, where each part has its own
 * delay and duration. The scales found on waking are the base for the factors, and every run first
 * returns to them, so the effect can be played again after the cube has shrunk to nothing.
 */
#include "game/minigames/match3/views/CubeFx.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(CubeFx)

void CubeFx::Timing::Fields(engine::Fields& f) {
  f("Delay", Delay);
  f("Duration", Duration);
}

void CubeFx::Fields(engine::Fields& f) {
  f("UpperCut", UpperCut);
  f("MidCut", MidCut);
  f("LowerCut", LowerCut);
  f("Angle", Angle);
  f("ParentRotateAngle", ParentRotateAngle);
  f("ParentScaleMultiplier", ParentScaleMultiplier);
  f("Swell", Swell);
  f("Upper", Upper);
  f("Mid", Mid);
  f("Lower", Lower);
  f("Whirl", Whirl);
  f("Vanish", Vanish);
  f("FastCurve", FastCurve);
  f("SlowCurve", SlowCurve);
  f("CutScaleCurve", CutScaleCurve);
  f("ParentScaleCurve", ParentScaleCurve);
  f("ParentRotateCurve", ParentRotateCurve);
}

void CubeFx::OnAwake() {
  // Taken before any animation has touched the scales; read later, they could be those of a cube
  // half vanished.
  _parentScale = MidCut->Parent()->LocalScale();
  _upperScale = UpperCut->LocalScale();
}

void CubeFx::AnimateCube() {
  Reset();
  Ref<Transform> parent = MidCut->Parent();
  auto sequence = Begin();
  auto turn = [&](const Ref<Transform>& part, Vec3 angles, Timing timing, const Curve& ease) {
    // The delay counts from the start of the sequence, not from the end of the tween before, so
    // the parts overlap.
    sequence->Insert(timing.Delay, SpinLocalTo(part, angles, timing.Duration)->SetEase(ease));
  };
  auto scale = [&](const Ref<Transform>& part, Vec3 to, Timing timing, const Curve& ease) {
    sequence->Insert(timing.Delay, ScaleTo(part, to, timing.Duration)->SetEase(ease));
  };
  scale(parent, _parentScale * ParentScaleMultiplier, Swell, ParentScaleCurve);
  turn(MidCut, -Angle, Mid, FastCurve);
  turn(UpperCut, Angle, Upper, FastCurve);
  scale(UpperCut, _upperScale * Vec3(0.5f, 1, 1), Upper, CutScaleCurve);
  turn(LowerCut, Angle, Lower, SlowCurve);
  turn(parent, ParentRotateAngle, Whirl, ParentRotateCurve);
  // The parent has two scale tweens, which must not overlap: by default the swelling ends at 0.3
  // seconds and this begins at 0.6.
  scale(parent, Vec3(0), Vanish, ParentScaleCurve);
}

void CubeFx::Reset() {
  // The sequence has to go first, or it would write over the values set below.
  Stop();
  for (auto* part : {UpperCut.Get(), MidCut.Get(), LowerCut.Get(), MidCut->Parent()}) part->SetLocalAngles(Vec3(0));
  MidCut->Parent()->SetLocalScale(_parentScale);
  UpperCut->SetLocalScale(_upperScale);
}

}  // namespace match3
