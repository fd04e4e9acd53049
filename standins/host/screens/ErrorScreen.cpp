/*
 * Shows the words it is given on a curtain and, when its button is pressed, hides and calls the
 * function that came with them.
 */
#include "standins/host/screens/ErrorScreen.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace standins::host {

COMPONENT(ErrorScreen)

void ErrorScreen::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Header", _header);
  f("Body", _body);
  f("Label", _label);
  f("Button", _button);
}

void ErrorScreen::OnAwake() {
  Curtain::OnAwake();
  AddTo(this, _button->Clicked().Subscribe([this] {
    if (!IsShown()) return;
    Hide();
    // Emptied before the call, so that it runs only once and may itself call Tell(), whose new
    // function then stays.
    std::exchange(_pressed, {})();
  }));
}

void ErrorScreen::Tell(const Words& words, std::function<void()> pressed) {
  _header->SetText(words.Header);
  _body->SetText(words.Body);
  _label->SetText(words.Button);
  _pressed = std::move(pressed);
  Show();
}

}  // namespace standins::host
