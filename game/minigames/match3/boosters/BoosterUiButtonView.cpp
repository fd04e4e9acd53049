/*
 * Shows the state of one booster button: its count, its colours, and whether it is in hand. The
 * count and the scale animation touch different parts, so they can change independently of each
 * other.
 */
#include "game/minigames/match3/boosters/BoosterUiButtonView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(BoosterUiButtonView)

void BoosterUiButtonView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Icon", Icon);
  f("Glow", Glow);
  f("Badge", Badge);
  f("Count", Count);
  f("ScalableIcon", ScalableIcon);
  f("BadgeColor", BadgeColor);
  f("EmptyBadgeColor", EmptyBadgeColor);
}

void BoosterUiButtonView::SetCount(int count) {
  constexpr float Pale = 0.35f;
  Count->SetText(std::to_string(count));
  // A count of 0 or less gives an icon at 0.35 alpha and the badge its empty colour.
  Icon->SetAlpha(count > 0 ? 1 : Pale);
  Badge->SetColor(count > 0 ? BadgeColor : EmptyBadgeColor);
}

void BoosterUiButtonView::SetCountColor(const Gradient& gradient) {
  Color top = gradient.At(0), bottom = gradient.At(1);
  // The gradient runs from top to bottom, so each end of it fills two of the four corners.
  Count->SetGradient(TextGradient{top, top, bottom, bottom});
}

void BoosterUiButtonView::PlayScaleAnimation(bool isActive, bool stepsBack) {
  constexpr float ActiveScale = 1.1f, SteppedBackScale = 0.9f, ScaleDuration = 0.5f, GlowDuration = 1;
  // Being active wins over stepping back: 1.1 in hand, 0.9 when stepped back, otherwise 1.
  float scale = isActive ? ActiveScale : stepsBack ? SteppedBackScale : 1;
  // The running sequence has to go first, or two would drive the same scale and glow.
  Cancel(_animation);
  // Both are mostly there in a moment, as the answer to a tap should be.
  _animation = New<Sequence>()
                   ->Append(ScaleTo(ScalableIcon, scale, ScaleDuration)->SetEase(Ease::OutBack))
                   ->Join(FadeTo(Glow, isActive ? 1 : 0, GlowDuration)->SetEase(Ease::OutExpo));
}

}  // namespace match3
