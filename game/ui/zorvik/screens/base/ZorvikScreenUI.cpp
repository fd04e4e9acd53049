/*
 * Finds the screen that belongs to a menu's content, switches touches on that content, and fades
 * it around a load. `DisableUntilLoaded` and `EnableAfterLoaded` both end in `FadeContent`, with 0
 * and 1, and share one tween there, so a later fade replaces the one that is running.
 */
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace ui::zorvik {

COMPONENT(ZorvikScreenUI)
COMPONENT(ZorvikLoadableUI)

void ZorvikScreenUI::Fields(engine::Fields& f) {
  f("Screen", _screen);
  f("InputCanvasGroup", _inputCanvasGroup);
}

const Ref<ZorvikScreen>& ZorvikScreenUI::Screen() const {
  // Looked up on first use and then kept. As long as none is found, each call looks again.
  if (!_screen) _screen = Owner().GetComponent<ZorvikScreen>();
  return _screen;
}

ZorvikScreenUI::Callback ZorvikScreenUI::CloseDefaultCallback() {
  return OnBehalfOf(this, [this] { OnCloseCallbackDefault(); });
}

void ZorvikScreenUI::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  if (_inputCanvasGroup) _inputCanvasGroup->BlocksRaycasts = interactable;
}

void ZorvikLoadableUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("UiAlphaGroup", _uiAlphaGroup);
  f("UiFadeTime", _uiFadeTime);
}

void ZorvikLoadableUI::FadeContent(float alpha, bool immediate, const Callback& onComplete) {
  Cancel(_fade);
  // Nobody presses what can't be seen.
  _uiAlphaGroup->BlocksRaycasts = alpha > 0;
  // Here the callback runs before this returns.
  if (immediate) {
    _uiAlphaGroup->Alpha = alpha;
    return TryInvoke(onComplete);
  }
  _fade = FadeTo(_uiAlphaGroup, alpha, _uiFadeTime)->OnComplete(this, onComplete);
}

}  // namespace ui::zorvik
