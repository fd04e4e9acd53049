/*
 * Fades an error screen in and out on real time and limits how often its button acts. Enable() and
 * Disable() both go through Fade(), and clicks must pass TryClickButton() before they reach
 * OnButtonClicked(), which derived screens can override.
 */
#include "game/legacy/global/errors/ErrorScreen.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ErrorScreen)

void ErrorScreen::Fields(engine::Fields& f) {
  f("Button", _button);
  f("ButtonCooldown", _buttonCooldown);
}

void ErrorScreen::OnEnable() {
  if (_button) AddUntilDisabled(_button->Button()->Clicked().Subscribe([this] { TryClickButton(); }));
}

void ErrorScreen::Enable() {
  // Asks the base class, so a screen caught on its way out comes back from its present alpha and
  // doesn't jump to 0.
  if (!UIElement::IsEnabled()) Owner().GetOrAddComponent<CanvasGroup>()->Alpha = 0;
  UIElement::Enable();
  Fade(false);
}

void ErrorScreen::Disable() {
  if (!UIElement::IsEnabled()) return UIElement::Disable();
  Fade(true)->OnComplete(this, [this] { UIElement::Disable(); });
}

Ref<Tween> ErrorScreen::Fade(bool isLeaving) {
  _isLeaving = isLeaving;
  auto group = Owner().GetOrAddComponent<CanvasGroup>();
  group->BlocksRaycasts = !isLeaving;
  // A leaving fade that was overtaken could otherwise still complete and disable the screen that
  // has just come back.
  Cancel(_fade);
  return _fade = FadeTo(group, isLeaving ? 0 : 1, 0.2f)->SetTime(TimeKind::Real);
}

void ErrorScreen::TryClickButton() {
  double now = The<Clock>().RealTime();
  if (_lastClickTime && now - *_lastClickTime < _buttonCooldown) return;
  _lastClickTime = now;
  OnButtonClicked();
}

void ErrorScreen::OnButtonClicked() { TryInvoke(_buttonCallback); }

void ErrorScreen::SetButtonActive(bool isActive) {
  if (_button) _button->Owner().SetActive(isActive);
}

void ErrorScreen::SetButtonText(const std::string& text) {
  if (_button) _button->TextField()->SetText(text);
}

}  // namespace legacy
