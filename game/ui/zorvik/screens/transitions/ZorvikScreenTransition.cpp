/*
 * Builds one sequence in which the base's running value and the motion of each listed part all
 * start together. Position targets slide and rotation targets turn from pose 1 to pose 0, each
 * along its own curve, with a shared ease over the whole. Playing, turning around and reporting
 * are left to the base, which holds the finished sequence.
 */
#include "game/ui/zorvik/screens/transitions/ZorvikScreenTransition.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/TransformTweens.h"
#include "game/ui/zorvik/animation/Targets.h"

namespace ui::zorvik {

COMPONENT(ZorvikScreenTransition)

namespace {

constexpr int ShownPose = 0, HiddenPose = 1;

// From the hidden to the shown pose; nothing for targets of other kinds.
Ref<Tween> TweenOf(const Ref<zorvik::AnimationTargetsBase>& targets, float duration) {
  if (auto positions = targets.As<zorvik::AnchorPositionTargets>()) {
    // The part is set into its hidden pose as the tween is made, so it is out of sight right after
    // Init.
    positions->GetRect().SetAnchoredPosition(Vec2(positions->GetValue(HiddenPose)));
    return MoveAnchoredTo(positions, Vec2(positions->GetValue(ShownPose)), duration);
  }
  if (auto angles = targets.As<zorvik::EulerRotationTargets>()) {
    angles->GetRect().SetLocalAngles(angles->GetValue(HiddenPose));
    return RotateLocalTo(angles, angles->GetValue(ShownPose), duration);
  }
  return {};
}

}  // namespace

void ZorvikScreenTransition::Fields(engine::Fields& f) {
  ZorvikTransition::Fields(f);
  f("AnimationTargets", _animationTargets);
  f("SequenceEase", _sequenceEase);
}

void ZorvikScreenTransition::ChangeSequenceEase(const Easing& ease) { GetTween()->SetEase(ease); }

void ZorvikScreenTransition::CacheTween() {
  auto sequence = New<Sequence>();
  sequence->Insert(0, ValueTween());
  for (auto& targets : _animationTargets) {
    if (auto tween = TweenOf(targets, AnimationTime())) sequence->Insert(0, tween->SetEase(targets->Curve()));
  }
  sequence->SetEase(_sequenceEase);
  // Keep must come first, because TellProgress hangs its callbacks on the tween stored there.
  Keep(sequence);
  TellProgress();
}

}  // namespace ui::zorvik
