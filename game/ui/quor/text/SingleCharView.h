#pragma once

#include "engine/text/TextStyle.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/text/ByChar.h"

namespace engine {
class Text;
}

namespace ui::quor {

constexpr char32_t EmptyChar = U' ';

// A text that shows one character at a time.
class SingleCharView final : public UiComponent {
 public:
  using FontStyles = std::shared_ptr<const ByChar<FontStyle>>;

  Ref<engine::Text> Text;

  void Fields(engine::Fields& f) override { f("Text", Text); }

  char32_t Char() const;
  void SetChar(char32_t character);
  // Of some characters; all others have the one that the text was designed with.
  void SetFontStyles(FontStyles styles);

 private:
  FontStyles _charFontStyles;
  FontStyle _usualStyle = FontStyle::Normal;
};

}  // namespace ui::quor
