/*
 * Shapes a text into letters and breaks them into lines, with lengths as multiples of the text's
 * size. SetText takes the parsed stretches apart into words, spaces and line breaks; Break then
 * finds the lines for a width and does nothing if asked for the same width again. CutLine and
 * DropLinesFrom change these lines in place and forget the width, so that the next Break starts
 * from the whole text. Ellipses are kept behind the text's own letters until then.
 */
#include "engine/text/TextLines.h"

#include "engine/base/Utf8.h"

namespace engine {

namespace {

constexpr float SmallCapsSize = 0.8f;
constexpr float ScriptSize = 0.6f;
constexpr float SuperscriptRaise = 0.35f;
constexpr float SubscriptRaise = -0.12f;
constexpr std::string_view Ellipsis = "…";

bool IsSpace(char32_t code) {
  return code == ' ' || code == '\t' || code == 0x200B || code == 0x2002 || code == 0x2003;
}
bool IsHyphen(char32_t code) { return code == '-' || code == 0x2010 || code == 0x2013 || code == 0x2014; }
bool IsDash(char32_t code) { return code == 0x2013 || code == 0x2014; }
// Only what has both a capital and a small form counts. Digits don't, so "000-20" isn't broken at
// its hyphen.
bool IsLetter(char32_t code) { return ToUpper(code) != ToLower(code); }
bool IsCyrillic(char32_t code) { return code >= 0x0400 && code < 0x0530; }

// For a font that has no bolder one.
constexpr float AddedBoldness = 0.025f;

const Font& FaceOf(const Lettering& how) {
  return Has(how.Style, FontStyle::Bold) && how.Face->Bolder ? *how.Face->Bolder : *how.Face;
}

float RaiseOf(const Lettering& how) {
  float raise = how.Raise;
  // Taken from the full size, not from the reduced size of the raised letters.
  if (Has(how.Style, FontStyle::Superscript)) raise += SuperscriptRaise * how.Size;
  if (Has(how.Style, FontStyle::Subscript)) raise += SubscriptRaise * how.Size;
  return raise;
}

}  // namespace

void TextLines::SetText(std::string_view text, const TextStyle& style) {
  _lineHeight = style.LineHeight;
  _letters.clear();
  _lines.clear();
  // Forces the next Break to work, even for the width it had before.
  _width = -1;
  _richText.Parse(text, style);
  for (size_t i = 0; i < _richText.Stretches().size(); ++i) AddStretch(int(i));
  _count = int(_letters.size());
}

void TextLines::AddStretch(int stretch) {
  const auto& [text, how] = _richText.Stretches()[stretch];
  bool isScript = Has(how.Style, FontStyle::Superscript | FontStyle::Subscript);
  float usualSize = how.Size * (isScript ? ScriptSize : 1);
  // The size of the letters gathered in the word so far.
  float size = usualSize;

  _word.clear();
  for (std::string_view rest = text; !rest.empty();) {
    char32_t code = TakeCodePoint(rest);
    // Without this, the pair "\r\n" would leave a stray character before the line break.
    if (code == '\r') continue;
    if (code == '\n' || IsSpace(code)) {
      AddWord(stretch, size, Letter::Kind::Ink);
      // Tabs and line breaks are shaped as a plain space; the kind tells them apart from ink.
      _word = code == '\n' || code == '\t' ? " " : ToUtf8({&code, 1});
      AddWord(stretch, usualSize, code == '\n' ? Letter::Kind::LineBreak : Letter::Kind::Space);
      continue;
    }

    float letterSize = usualSize;
    if (Has(how.Style, FontStyle::UpperCase)) code = ToUpper(code);
    if (Has(how.Style, FontStyle::LowerCase)) code = ToLower(code);
    if (Has(how.Style, FontStyle::SmallCaps) && ToUpper(code) != code) {
      code = ToUpper(code);
      letterSize *= SmallCapsSize;
    }
    // A word is shaped at one size, so it ends where the size changes. In small caps, "Қала"
    // becomes "Қ" at full size and "АЛА" at 0.8 of it.
    if (letterSize != size) AddWord(stretch, size, Letter::Kind::Ink);
    size = letterSize;
    AppendCodePoint(_word, code);
  }
  AddWord(stretch, size, Letter::Kind::Ink);
}

void TextLines::AddWord(int stretch, float size, Letter::Kind kind) {
  if (_word.empty()) return;
  const Lettering& how = HowOf(stretch);
  Letter letter{.Size = size, .Raise = RaiseOf(how), .Is = kind, .Stretch = stretch};
  if (Has(how.Style, FontStyle::Bold) && !how.Face->Bolder) letter.Boldness = AddedBoldness;
  for (const ShapedGlyph& glyph : FaceOf(how).Shape(_word).Glyphs) {
    letter.Glyph = glyph;
    _letters.push_back(letter);
  }
  // A line break keeps its place among the letters but takes no width.
  if (kind == Letter::Kind::LineBreak) _letters.back().Glyph.Advance = 0;
  _word.clear();
}

void TextLines::Break(float width) {
  if (width == _width) return;
  _width = width;
  // Removes the ellipses that earlier cuts put behind the text.
  _letters.resize(_count);
  _lines.clear();
  _hasTornWords = false;

  int first = 0;
  while (first < _count) {
    // The end always lies beyond the first letter, even in a line without width, so the loop moves
    // on.
    int end = EndOfLine(first, width);
    AddLine(first, end);
    first = end;
  }
  // What follows the last line break is a line, even when it is empty.
  if (_count > 0 && _letters[_count - 1].Is == Letter::Kind::LineBreak) AddLine(_count, _count);

  // The last line keeps a step of 0, which Size relies on. Every line before it has at least one
  // letter, and its last letter decides whether a tag sets the distance.
  for (size_t i = 0; i + 1 < _lines.size(); ++i) {
    TextLine& line = _lines[i];
    float wanted = HowOf(_letters[line.End - 1].Stretch).LineHeight;
    line.Step = wanted > 0 ? wanted : (line.Descent + _lines[i + 1].Ascent) * _lineHeight;
  }
}

int TextLines::EndOfLine(int first, float width) {
  // Sums of many widths are never quite exact.
  width += 0.001f;
  float reached = 0;
  // Two places to break are remembered: the latest good one, and the latest that would look torn
  // and serves only when there is no good one.
  int breakAt = first, lastResort = first;
  for (int i = first; i < _count; ++i) {
    const Letter& letter = _letters[i];
    reached += letter.Width();
    if (letter.Is == Letter::Kind::LineBreak) return i + 1;
    // Spaces may hang over the edge; only ink makes a line too wide. The first letter stays in any
    // case, so that no line is left without one.
    if (letter.Is == Letter::Kind::Ink && reached > width && i > first) {
      // In "раз и двааа", the break after "раз" wins over the later one after "и". If "и двааа" is
      // too wide in turn, only the place after "и" is left and is used.
      if (breakAt > first) return breakAt;
      if (lastResort > first) return lastResort;
      _hasTornWords = true;
      return i;
    }
    if (MayBreakAfter(i)) (LooksTornAfter(i) ? lastResort : breakAt) = i + 1;
  }
  return _count;
}

bool TextLines::MayBreakAfter(int letter) const {
  if (_letters[letter].Is == Letter::Kind::Space) return true;
  bool isWithinText = letter > 0 && letter + 1 < _count;
  return isWithinText && IsHyphen(_letters[letter].Glyph.Code) && IsLetter(_letters[letter - 1].Glyph.Code) &&
         IsLetter(_letters[letter + 1].Glyph.Code);
}

// In Russian, no word of one letter ends a line, and no dash between words begins one.
bool TextLines::LooksTornAfter(int space) const {
  // Beyond the ends of the text there is no ink, so a single letter at its very start counts as a
  // word too.
  auto isInk = [&](int i) { return i >= 0 && i < _count && _letters[i].Is == Letter::Kind::Ink; };
  auto codeAt = [&](int i) { return _letters[i].Glyph.Code; };
  return (isInk(space - 1) && !isInk(space - 2) && IsCyrillic(codeAt(space - 1))) ||
         (isInk(space + 1) && !isInk(space + 2) && IsDash(codeAt(space + 1)));
}

void TextLines::AddLine(int first, int end) {
  TextLine line{.First = first, .End = end, .Width = WidthOf(first, end)};
  // An empty line is as high as the letters before it.
  for (int i = first == end ? first - 1 : first; i < end; ++i) {
    const Letter& letter = _letters[i];
    // The heights come from the regular face even for bold letters, so a bold word doesn't move
    // the lines.
    const Font::LineHeights& heights = HowOf(letter.Stretch).Face->Heights;
    line.Ascent = std::max(line.Ascent, heights.Ascent * letter.Size);
    line.Descent = std::max(line.Descent, heights.Descent * letter.Size);
  }
  _lines.push_back(line);
}

// Spaces and line breaks at the end don't count, so a line of nothing else has a width of 0.
float TextLines::WidthOf(int first, int end) const {
  while (end > first && _letters[end - 1].Is != Letter::Kind::Ink) --end;
  float width = 0;
  for (int i = first; i < end; ++i) width += _letters[i].Width();
  return width;
}

void TextLines::CutLine(int index, float width) {
  TextLine& line = _lines[index];
  if (line.End == line.First) return;
  // Starts as a copy of the line's last letter, to take over its size, raise and stretch.
  Letter ellipsis = _letters[line.End - 1];
  ellipsis.Is = Letter::Kind::Ink;
  ellipsis.Glyph = FaceOf(HowOf(ellipsis.Stretch)).Shape(Ellipsis).Glyphs.front();

  auto isTooWide = [&] { return line.Width + ellipsis.Width() > width; };
  auto endsWithSpace = [&] { return _letters[line.End - 1].Is != Letter::Kind::Ink; };
  // Letters go one by one until the ellipsis fits and follows ink. When none are left, the
  // ellipsis stands alone, even if it is wider than the room.
  while (line.End > line.First && (isTooWide() || endsWithSpace())) {
    --line.End;
    line.Width = WidthOf(line.First, line.End);
  }
  line.Width += ellipsis.Width();
  // Its index is taken before it is added, which makes it the last of the letters.
  line.Ellipsis = int(_letters.size());
  _letters.push_back(ellipsis);
  // The next time, the line has to be found again.
  _width = -1;
}

void TextLines::DropLinesFrom(int line) {
  _lines.resize(line);
  // No line follows any more, and a step left here would count towards the height.
  if (!_lines.empty()) _lines.back().Step = 0;
  _width = -1;
}

Vec2 TextLines::Size() const {
  if (_lines.empty()) return {0, 0};
  // Two lines with an ascent of 0.9, a descent of 0.3 and a step of 1.2 between them are 2.4 high.
  Vec2 size(0, _lines.front().Ascent + _lines.back().Descent);
  for (const TextLine& line : _lines) {
    size.x = std::max(size.x, line.Width);
    size.y += line.Step;
  }
  return size;
}

}  // namespace engine
