/*
 * Reads and writes a text as one character, an empty text counting as a space, and dresses the
 * text in the font style set for that character.
 */
#include "game/ui/quor/text/SingleCharView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/ext/StringExtensions.h"

namespace ui::quor {

COMPONENT(SingleCharView)

char32_t SingleCharView::Char() const {
  std::string_view text = Text->GetText();
  return IsEmpty(text) ? EmptyChar : TakeCodePoint(text);
}

void SingleCharView::SetChar(char32_t character) {
  if (_charFontStyles && !_charFontStyles->empty()) {
    auto style = _charFontStyles->find(character);
    Text->SetFontStyle(style == _charFontStyles->end() ? _usualStyle : style->second);
  }
  Text->SetText(ToUtf8({&character, 1}));
}

void SingleCharView::SetFontStyles(FontStyles styles) {
  // Saved only while no styles are set, since afterwards the text may already wear the style of
  // some character.
  if (!_charFontStyles) _usualStyle = Text->GetFontStyle();
  _charFontStyles = std::move(styles);
}

}  // namespace ui::quor
