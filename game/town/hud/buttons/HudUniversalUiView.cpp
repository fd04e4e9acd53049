/*
 * Shows the states of a campaign button: with or without a picture, its shadow colour and its
 * timer. The view around the buttons adds their parent and their template to what SlidingView
 * binds.
 */
#include "game/town/hud/buttons/HudUniversalUiView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/ext/HtmlColor.h"

namespace town {

COMPONENT(HudUniversalButtonUiView)
COMPONENT(HudUniversalUiView)

void HudUniversalButtonUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Icon", Icon);
  f("EmptyButton", _emptyButton);
  f("ImageButton", _imageButton);
  f("ShadowImage", _shadowImage);
  f("ShadowColor", _shadowColor);
  f("TimerRoot", _timerRoot);
  f("TimerText", _timerText);
}

void HudUniversalButtonUiView::SetHasIcon(bool hasIcon) {
  // The two objects get opposite values, so exactly one of them is switched on after each call.
  _emptyButton->SetActive(!hasIcon);
  _imageButton->SetActive(hasIcon);
}

void HudUniversalButtonUiView::SetColor(std::string_view htmlColor) {
  // The fallback is the colour bound as "ShadowColor", not the one the image has at the moment.
  _shadowImage->SetColor(ParseHtmlColor(htmlColor).value_or(_shadowColor));
}

void HudUniversalButtonUiView::SetTimer(const std::optional<std::string>& timeLeft) {
  _timerRoot->SetActive(timeLeft.has_value());
  // Without a value the old text stays in place and only the root is switched off.
  if (timeLeft) _timerText->SetText(*timeLeft);
}

void HudUniversalUiView::Fields(engine::Fields& f) {
  SlidingView::Fields(f);
  f("Layout", Layout);
  f("ButtonTemplate", ButtonTemplate);
}

}  // namespace town
