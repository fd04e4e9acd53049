#pragma once

#include "engine/text/TextStyle.h"

namespace engine {

struct TagKind;

// How a stretch of a text is set. Lengths are times the size of the whole text.
struct Lettering {
  const Font* Face = nullptr;
  float Size = 1;
  FontStyle Style = FontStyle::Normal;
  // In place of the text's own colour.
  std::optional<Color> Ink;
  // Times that of the text.
  float Opacity = 1;
  // How far it stands above the baseline.
  float Raise = 0;
  // From this line to the next; 0 is what the font wants.
  float LineHeight = 0;
};

struct TextStretch {
  std::string_view Text;
  Lettering How;
};

// Splits a text at its tags. There are <b> <i> <u> <s> <br> <size=20> <color=#F08030> <color=white> <alpha=#80>
// <font=Name> <voffset=0.3em> <line-height=44>; a length may be told in em or % instead of the text's own units.
//
// A tag holds until it is closed, or to the end. What is no tag stays in the text.
class RichText {
 public:
  // The stretches refer to `text`. With tags switched off, there is only one.
  void Parse(std::string_view text, const TextStyle& style);

  const std::vector<TextStretch>& Stretches() const { return _stretches; }

 private:
  struct OpenTag {
    const TagKind* Kind;
    Lettering Before;
  };

  bool Follow(std::string_view tag, float textSize);
  void Close(const TagKind& kind);
  void Add(std::string_view text);

  std::vector<TextStretch> _stretches;
  std::vector<OpenTag> _open;
  Lettering _now;
};

}  // namespace engine
