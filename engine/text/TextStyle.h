#pragma once

#include "engine/canvas/Layout.h"
#include "engine/math/Color.h"
#include "engine/text/Font.h"

namespace engine {

// What is done to letters beyond choosing their font. May be combined.
enum class FontStyle : uint16_t {
  Normal = 0,
  Bold = 1,
  Italic = 2,
  Underline = 4,
  LowerCase = 8,
  UpperCase = 16,
  SmallCaps = 32,
  Strikethrough = 64,
  Superscript = 128,
  Subscript = 256,
  Highlight = 512,
};
BOOST_DESCRIBE_ENUM(FontStyle, Normal, Bold, Italic, Underline, LowerCase, UpperCase, SmallCaps, Strikethrough,
                    Superscript, Subscript, Highlight)

constexpr FontStyle operator|(FontStyle a, FontStyle b) { return FontStyle(int(a) | int(b)); }
constexpr bool Has(FontStyle styles, FontStyle one) { return (int(styles) & int(one)) != 0; }

// What happens to a text that is larger than its rectangle.
enum class TextOverflow {
  Show,      // it goes on outside
  Ellipsis,  // it ends with "…" where the room ends
};
BOOST_DESCRIBE_ENUM(TextOverflow, Show, Ellipsis)

// How a text is set.
struct TextStyle {
  Ref<Font> Font;
  float Size = 24;
  FontStyle Style = FontStyle::Normal;
  // Times the usual distance from one line to the next.
  float LineHeight = 1;
  Alignment Align = Alignment::Center;
  // Whether lines end where the rectangle does. If not, only where the text says so.
  bool Wraps = true;
  TextOverflow Overflow = TextOverflow::Show;
  // A text that is too large for its rectangle shrinks down to this size. Above 0 only.
  float SmallestSize = 0;
  // Whether what stands in <...> are tags. Never for what players wrote.
  bool HasTags = true;

  bool operator==(const TextStyle&) const = default;
};

}  // namespace engine
