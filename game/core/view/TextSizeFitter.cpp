/*
 * Measures the text and gives its own rectangle that size plus the padding, along the fitted axes
 * only.
 */
#include "game/core/view/TextSizeFitter.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace core {

COMPONENT(TextSizeFitter)

void TextSizeFitter::Fields(engine::Fields& f) {
  f("TextField", _textField);
  f("FitWidth", _fitWidth);
  f("FitHeight", _fitHeight);
  f("Padding", _padding);
  f("RefreshOnStart", _refreshOnStart);
}

void TextSizeFitter::OnEnable() {
  if (_refreshOnStart) Refresh();
}

void TextSizeFitter::SetText(std::string_view text, bool refresh) {
  _textField->SetText(text);
  if (refresh) Refresh();
}

void TextSizeFitter::Refresh() {
  Vec2 fitted = _textField->Bounds().Size + _padding;
  // Read from the rectangle itself, so an axis that has collapsed to 0 stays there until something
  // else sizes it.
  Vec2 kept = _textField->GetText().empty() ? Vec2(0) : GetRect().Size();
  GetRect().SetSize({_fitWidth ? fitted.x : kept.x, _fitHeight ? fitted.y : kept.y});
}

}  // namespace core
