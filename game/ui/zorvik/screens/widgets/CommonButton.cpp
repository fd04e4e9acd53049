/*
 * Gathers the optional parts of a button from its fields and passes on two states: whether it can
 * be used, and whether a glow lies behind its background. The glow can be lit on waking.
 */
#include "game/ui/zorvik/screens/widgets/CommonButton.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"

namespace ui::zorvik {

COMPONENT(CommonButton)

void CommonButton::Fields(engine::Fields& f) {
  f("Background", _background);
  f("Icon", _icon);
  f("TextField", _textField);
  f("Button", _button);
  f("GlowOnAwake", _glowOnAwake);
}

void CommonButton::OnAwake() {
  if (_glowOnAwake) SetHighlight(true);
}

void CommonButton::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  _button->SetInteractable(interactable);
}

// The full name is needed, as this method hides the free function. That one ignores an empty
// background.
void CommonButton::SetHighlight(bool isOn) { zorvik::SetHighlight(_background, isOn, HighlightOptions()); }

}  // namespace ui::zorvik
