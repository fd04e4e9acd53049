/*
 * Shows the text of each page on two labels in turn, even pages on the first and odd ones on the
 * second. As the page number moves, one label goes to its waiting place and fades while the other
 * comes.
 */
#include "game/ui/zorvik/screens/dialogue/NextButton.h"

#include "engine/text/Text.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

COMPONENT(NextButton)

void NextButton::Fields(engine::Fields& f) {
  f("Button", _button);
  f("TextFields", _textFields);
  f("AnimationTargets", _animationTargets);
}

void NextButton::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  _button->SetInteractable(interactable);
}

void NextButton::SetTexts(std::vector<std::string> texts) {
  _texts = std::move(texts);
  SetPage(0);
}

void NextButton::SetPage(float page) {
  if (_texts.empty()) return;
  size_t last = _texts.size() - 1, from = std::min(size_t(std::max(page, 0.0f)), last);
  float share = std::clamp(page - float(from), 0.0f, 1.0f);
  // At 1.25 of three, label 1 shows text 1 hidden by 0.25, and label 0 shows text 2 hidden by
  // 0.75.
  Show(int(from % 2), from, share);
  Show(int((from + 1) % 2), std::min(from + 1, last), 1 - share);
}

void NextButton::Show(int field, size_t text, float hidden) {
  auto& label = _textFields.at(size_t(field));
  label->SetText(_texts[text]);
  label->SetAlpha(1 - hidden);
  RectOf(*label).SetAnchoredPosition(Vec2(_animationTargets->GetValue(0, 1, hidden, true)));
}

}  // namespace ui::zorvik
