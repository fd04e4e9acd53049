/*
 * Flashes a box of light and lets sparks fly when enabled; disabling cancels the flash and clears
 * the sparks, so that the next use of the pooled view begins without leftovers.
 */
#include "game/minigames/stack/effects/PerfectSplashVfxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace minigames::stack {

COMPONENT(PerfectSplashVfxView)

void PerfectSplashVfxView::Fields(engine::Fields& f) {
  f("ParticleSystem", ParticleSystem);
  f("LightBox", LightBox);
}

void PerfectSplashVfxView::OnEnable() {
  constexpr float Duration = 0.2f;
  _animation = Tween::FromTo(this, 0, 1, Duration, [this](float share) {
    static const PropertyId Opacity = "_lightBoxOpacity";
    float spread = Evaluate(Ease::OutCirc, share);
    // Grows from 2 to 2.4, fast at first and slower towards the end.
    LightBox->GetTransform().SetLocalScale(Vec3(LightBoxWidth * (1 + (LightBoxAnimationScale - 1) * spread)));
    // Full for the first half, then fading evenly: at a share of 0.75 the opacity is 0.5.
    LightBox->Overrides().SetFloat(Opacity, std::min(2 * (1 - share), 1.0f));
  });
  ParticleSystem->Play();
}

void PerfectSplashVfxView::OnDisable() {
  Cancel(_animation);
  ParticleSystem->Clear();
}

void PerfectSplashVfxView::SetScale(const Rect& rect) {
  static const PropertyId SizeStack = "_SizeStack";
  ParticleSystem->Box = {rect.Size.x * ScaleRatioXZ, ScaleY, rect.Size.y * ScaleRatioXZ};
  LightBox->Overrides().SetVector(SizeStack, {rect.Size.x, 1, rect.Size.y, 1});
}

}  // namespace minigames::stack
