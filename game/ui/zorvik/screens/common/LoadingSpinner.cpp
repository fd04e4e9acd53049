/*
 * Fades a picture in and out, with its object switched on for as long as it is needed. Both
 * directions go through `Fade`, which replaces the running tween; the immediate forms start the
 * same fade and complete it on the spot.
 */
#include "game/ui/zorvik/screens/common/LoadingSpinner.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/tweens/Tweens.h"

namespace ui::zorvik {

COMPONENT(ILoadPlaceholder)
COMPONENT(LoadingSpinner)

void LoadingSpinner::Fields(engine::Fields& f) {
  f("SpinnerImage", _spinnerImage);
  f("AnimationTime", _animationTime);
}

void LoadingSpinner::PlayShowAnimation(Callback onComplete) {
  Enable();
  Fade(0, 1, std::move(onComplete));
}

void LoadingSpinner::PlayHideAnimation(Callback onComplete) {
  // The object must stay on while the picture fades, so it is switched off only at the end, before
  // the caller hears of it.
  Fade(1, 0, [this, onComplete = std::move(onComplete)] {
    Disable();
    TryInvoke(onComplete);
  });
}

void LoadingSpinner::Show(bool immediate, Callback onComplete) {
  PlayShowAnimation(std::move(onComplete));
  if (immediate) _fade->Complete();
}

void LoadingSpinner::Hide(bool immediate, Callback onComplete) {
  PlayHideAnimation(std::move(onComplete));
  if (immediate) _fade->Complete();
}

void LoadingSpinner::Fade(float from, float to, Callback onComplete) {
  Cancel(_fade);
  // Begins at the given end, not at the present alpha: a hide that interrupts a show at 0.4 jumps
  // to 1 first.
  _spinnerImage->SetAlpha(from);
  _fade = FadeTo(_spinnerImage, to, _animationTime)->SetEase(Ease::InOutQuad)->OnComplete(this, std::move(onComplete));
}

}  // namespace ui::zorvik
