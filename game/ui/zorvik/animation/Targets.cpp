/*
 * Registers the targets, and gives those for fading and masks their way to the components that
 * they write to.
 */
#include "game/ui/zorvik/animation/Targets.h"

#include "engine/canvas/SoftMask.h"
#include "engine/scene/Register.h"

namespace ui::zorvik {

COMPONENT(AnimationTargetsBase)
COMPONENT(AnchorPositionTargets)
COMPONENT(EulerRotationTargets)
COMPONENT(ScaleAnimationTargets)
COMPONENT(FadeAnimationTargets)
COMPONENT(MaskColorAnimationTargets)

float FadeAnimationTargets::GetValue(int from, int to, float time, bool useCurve) const {
  // The higher index decides: with two poses, going from 1 to 2 is left to the curve already, even
  // without `useCurve`.
  if (std::max(from, to) >= ValueCount()) return Curve().At(time);
  return AnimationTargets::GetValue(from, to, time, useCurve);
}

void FadeAnimationTargets::ApplyValue(const float& alpha) {
  if (!std::exchange(_componentsSearched, true)) {
    _canvasGroup = Owner().GetComponent<CanvasGroup>();
    _graphic = Owner().GetComponent<Graphic>();
  }
  if (_canvasGroup) _canvasGroup->Alpha = alpha;
  if (_graphic) _graphic->SetAlpha(alpha);
}

void MaskColorAnimationTargets::ApplyValue(const Color& weights) {
  // Looked for at each call until there is one, while the fade searches once and misses what is
  // added later.
  if (!_mask) _mask = Owner().GetComponent<SoftMask>();
  if (_mask) _mask->ChannelWeights = weights;
}

}  // namespace ui::zorvik
