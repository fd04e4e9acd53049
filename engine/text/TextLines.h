#pragma once

#include "engine/text/RichText.h"

namespace engine {

// A character as it was chosen for a text. Lengths are times the size of the whole text.
struct Letter {
  enum class Kind : uint8_t { Ink, Space, LineBreak };

  ShapedGlyph Glyph;
  float Size = 1;
  float Raise = 0;
  // How much thicker its strokes are than in the font, in ems.
  float Boldness = 0;
  Kind Is = Kind::Ink;
  // Which stretch of the text it belongs to.
  int Stretch = 0;

  float Width() const { return Glyph.Advance * Size; }
};

struct TextLine {
  // Its letters, up to the one where the next line begins.
  int First = 0, End = 0;
  // Without the spaces at its end.
  float Width = 0;
  float Ascent = 0, Descent = 0;
  // From its baseline to the next one.
  float Step = 0;
  // The "…" after a line that was cut, or -1.
  int Ellipsis = -1;
};

// The letters of a text, broken into lines. Lengths are times the size of the text, so the lines serve for any size.
class TextLines {
 public:
  // `text` need not last.
  void SetText(std::string_view text, const TextStyle& style);

  // Breaks the lines so that they are no wider than this, if the words allow it.
  void Break(float width);

  const std::vector<Letter>& Letters() const { return _letters; }
  const std::vector<TextLine>& Lines() const { return _lines; }
  const Lettering& HowOf(int stretch) const { return _richText.Stretches()[stretch].How; }

  // Of the widest line, and from the top of the first to the bottom of the last.
  Vec2 Size() const;
  // Whether a word had to be torn because it is wider than a line.
  bool HasTornWords() const { return _hasTornWords; }

  // Ends a line with "…", early enough to be no wider than this.
  void CutLine(int line, float width);
  void DropLinesFrom(int line);

 private:
  void AddStretch(int stretch);
  void AddWord(int stretch, float size, Letter::Kind kind);
  void AddLine(int first, int end);
  // Where the line that starts with this letter ends.
  int EndOfLine(int first, float width);
  bool MayBreakAfter(int letter) const;
  bool LooksTornAfter(int space) const;
  float WidthOf(int first, int end) const;

  float _lineHeight = 1;
  RichText _richText;
  std::string _word;
  std::vector<Letter> _letters;
  int _count = 0;  // those behind are ellipses
  std::vector<TextLine> _lines;
  float _width = -1;
  bool _hasTornWords = false;
};

}  // namespace engine
