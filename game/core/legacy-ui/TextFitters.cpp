/*
 * Sizes rectangles after texts, for dialogues when Fit is called and for the horizontal fitter in
 * each late update.
 */
#include "game/core/legacy-ui/TextFitters.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace core {

COMPONENT(DialogueTextFitter)
COMPONENT(HorizontalTextFitter)

void DialogueTextFitter::Fields(engine::Fields& f) {
  f("Text1", _text1);
  f("Text2", _text2);
  f("FlexibleRect", _flexibleRect);
  f("Padding", _padding);
}

void DialogueTextFitter::Fit() {
  Vec2 size = _text1->Bounds().Size;
  // Width and height are compared separately: 80 by 20 and 30 by 50 give 80 by 50.
  if (_text2) size = glm::max(size, _text2->Bounds().Size);
  _flexibleRect->SetSizeDelta(size + 2.0f * _padding);
}

void HorizontalTextFitter::Fields(engine::Fields& f) {
  f("Text", _text);
  f("Rect", _fitted);
  f("Margin", _margin);
}

void HorizontalTextFitter::OnLateUpdate() { _fitted->SetSize(AxisX, _text->PreferredSize().x + _margin); }

}  // namespace core
