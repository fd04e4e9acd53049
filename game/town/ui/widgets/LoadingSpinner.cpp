/*
 * Fades a spinner and its veil together by one share from 0 to 1, which `_shown` keeps so that a
 * new fade starts where the last one stopped.
 */
#include "game/town/ui/widgets/LoadingSpinner.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(LoadingSpinner)

void LoadingSpinner::Fields(engine::Fields& f) {
  f("SpinnerImage", _spinnerImage);
  f("BackgroundImage", _backgroundImage);
  f("BackgroundAlpha", _backgroundAlpha);
  f("AnimationTime", _animationTime);
}

void LoadingSpinner::PlayShowAnimation() {
  Owner().SetActive(true);
  Fade(1)->SetEase(Ease::InCubic);
}

void LoadingSpinner::PlayHideAnimation() {
  Fade(0)->SetEase(Ease::InOutQuad)->OnComplete(this, [this] { Owner().SetActive(false); });
}

Ref<Tween> LoadingSpinner::Fade(float to) {
  auto show = [this](float share) {
    _shown = share;
    _spinnerImage->SetAlpha(share);
    // At a share of 0.5 and an alpha of 0.65 the veil gets 0.325.
    _backgroundImage->SetAlpha(share * _backgroundAlpha);
  };
  show(_shown);
  // This also drops the callback of a hide, which would deactivate the object in the middle of a
  // new show.
  Cancel(_fade);
  _fade = Tween::FromTo(this, _shown, to, _animationTime, show);
  return _fade;
}

}  // namespace town
