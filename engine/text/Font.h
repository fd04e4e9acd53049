#pragma once

#include "engine/base/Ref.h"
#include "engine/math/Rect.h"

struct hb_buffer_t;
struct hb_font_t;

namespace engine {

class Font;
struct GlyphShape;

// A letter as it stands in a word. Lengths of fonts are in ems: times the size of a text, they are its own units.
struct ShapedGlyph {
  const Font* Source = nullptr;  // the font that has it: the one asked, or one that helps out
  uint32_t Index = 0;            // its number in that font
  char32_t Code = 0;             // what it stands for
  Vec2 Offset{0, 0};
  float Advance = 0;
  Rect Ink;  // what it covers, seen from its origin
};

struct ShapedWord {
  std::vector<ShapedGlyph> Glyphs;
  float Width = 0;
};

// One typeface in one weight.
class Font final : public Object {
 public:
  struct LineHeights {
    // From the baseline to the top and to the bottom of a line. Both are positive.
    float Ascent = 0.95f, Descent = 0.25f;
  };

  // Throws a `Failure` when the file is missing or is no font.
  Font(std::string name, const std::filesystem::path& file);
  ~Font() override;

  const std::string& Name() const { return _name; }

  LineHeights Heights;
  // What bold text is set in. Without one, the strokes are made thicker.
  Ref<Font> Bolder;
  // These are asked in turn for what this font has no glyph for.
  std::vector<Ref<Font>> Helpers;

  // Chooses and places the glyphs of a word, and remembers words that come often. The result holds until the next call.
  const ShapedWord& Shape(std::string_view word) const;

  GlyphShape Trace(uint32_t glyph) const;

 private:
  bool Has(char32_t code) const;
  const Font& FontFor(char32_t code) const;
  void ShapeRun(std::u32string_view run, ShapedWord& word) const;

  struct TextHash : std::hash<std::string_view> {
    using is_transparent = void;
  };

  std::string _name;
  hb_font_t* _font;
  hb_buffer_t* _buffer;
  mutable std::unordered_map<std::string, ShapedWord, TextHash, std::equal_to<>> _words;
};

}  // namespace engine
