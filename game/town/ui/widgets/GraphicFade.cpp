/*
 * Runs one alpha tween at a time on a graphic, with a new fade or the disabling of the object
 * ending the one before.
 */
#include "game/town/ui/widgets/GraphicFade.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(GraphicFade)

void GraphicFade::Fields(engine::Fields& f) {
  f("Image", _image);
  f("Alpha", _alpha);
  f("ShowEase", _showEase);
  f("ShowDuration", _showDuration);
  f("HideEase", _hideEase);
  f("HideDuration", _hideDuration);
}

void GraphicFade::OnDisable() { Cancel(_tween); }

void GraphicFade::Fade(float alpha, float duration, const ui::quor::TweenEase& ease, Callback completed) {
  Cancel(_tween);
  _tween = FadeTo(_image, alpha, duration)->SetEase(ease)->OnComplete(this, std::move(completed));
}

void GraphicFade::CompleteAnimation(bool withCallbacks) {
  if (_tween) _tween->Complete(withCallbacks);
}

// A fade still running would write over this 0. `AnimatedWidget::Disable` therefore deactivates
// the object first, which cancels the fade through `OnDisable`.
void GraphicFade::ResetToHide() { _image->SetAlpha(0); }

}  // namespace town
