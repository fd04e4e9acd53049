/*
 * Fades a tint by a transition: PlayShow and PlayHide start it, each of its steps calls
 * OnTransitionUpdate, and that sets the alpha from the curve. SetLinkValue moves the same
 * transition from outside.
 */
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

#include "engine/canvas/Graphic.h"

namespace ui::zorvik {

COMPONENT(ZorvikUnderlayImage)

void ZorvikUnderlayImage::Fields(engine::Fields& f) {
  f("UnderlayCanvas", _underlayCanvas);
  f("TintImage", _tintImage);
  f("Transition", _transition);
  f("TransitionCurve", _transitionCurve);
  f("DefaultTintColor", _defaultTintColor);
  f("DefaultTintAlpha", _defaultTintAlpha);
}

void ZorvikUnderlayImage::OnEnable() {
  // Bound to the time it is enabled, so each OnEnable subscribes afresh without doubling the
  // steps.
  AddUntilDisabled(_transition->Updated().Subscribe([this] { OnTransitionUpdate(); }));
}

void ZorvikUnderlayImage::Init() {
  SetTintColor(_defaultTintColor);
  TintTargetAlpha = _defaultTintAlpha;
  SetAlpha(0);
  _transition->Init();
  _transition->SetValue(0, true);
}

void ZorvikUnderlayImage::PlayShow(bool autoEnable) {
  if (autoEnable) Enable();
  _transition->PlayForward();
}

void ZorvikUnderlayImage::PlayHide(bool autoDisable) {
  // Disabling waits for the end of the way back, as the tint would otherwise vanish at once.
  _transition->PlayBackward(false, OnBehalfOf(this, [this, autoDisable] {
                              if (autoDisable) Disable();
                            }));
}

void ZorvikUnderlayImage::Enable() { _tintImage->Owner().SetActive(true); }

void ZorvikUnderlayImage::Disable() {
  Log::Info("Under Disabled");
  _tintImage->Owner().SetActive(false);
}

void ZorvikUnderlayImage::SetTintColor(Color color, bool setAlpha) {
  _tintImage->SetColor(setAlpha ? color : color.WithAlpha(_tintImage->Alpha()));
}

void ZorvikUnderlayImage::SetAlpha(float alpha) { _tintImage->SetAlpha(alpha); }

void ZorvikUnderlayImage::OnTransitionUpdate() {
  // At a target of 0.95, a curve value of 1.1 still gives 0.95. Followers get the plain transition
  // value instead, without curve or clamp.
  SetAlpha(TintTargetAlpha * std::clamp(Eased(), 0.0f, 1.0f));
  _linkUpdated.OnNext(_transition->TransitionValue());
}

}  // namespace ui::zorvik
