/*
 * Turns lines measured in multiples of the text's size into characters and bars placed in a
 * rectangle whose y grows upwards. Arrange settles the size, breaks the lines for it, evens or
 * cuts them, and only then places anything. There is a single set of lines, which each trial of a
 * size or width replaces, so the wanted one has to be broken again afterwards. Paint comes after
 * Arrange, which makes characters and bars anew without their colours.
 */
#include "engine/text/TextLayout.h"

namespace engine {

namespace {

constexpr float Unlimited = std::numeric_limits<float>::infinity();
constexpr float ItalicSlant = 0.2f;
// Sums of many widths are never quite exact.
constexpr float Tolerance = 0.001f;

// Where the bars of a letter lie above its baseline, in ems.
struct BarKind {
  FontStyle Style;
  float Low, High;
};
// At an em of 20, an underline reaches from 3 to 1.8 below the baseline.
constexpr BarKind BarKinds[] = {
    {FontStyle::Highlight, -0.25f, 0.95f},
    {FontStyle::Underline, -0.15f, -0.09f},
    {FontStyle::Strikethrough, 0.25f, 0.31f},
};
constexpr Color HighlightInk{1, 0.92f, 0.35f, 0.5f};

}  // namespace

void TextLayout::SetText(std::string_view text, const TextStyle& style) {
  // The size is kept above 0 because widths are divided by it.
  _style = style;
  // Texts that grow from nothing begin there.
  _style.Size = std::max(style.Size, 0.01f);
  _lines.SetText(text, _style);
}

// A text that was given no size at all stays readable instead of being torn into letters.
float TextLayout::LineWidth(float room, float size) const { return _style.Wraps && room > 0 ? room / size : Unlimited; }

// Leaves the lines broken for the full size and this width; characters that are already placed
// stay as they are.
Vec2 TextLayout::Measure(float width) {
  _lines.Break(LineWidth(width, _style.Size));
  return _lines.Size() * _style.Size;
}

void TextLayout::Arrange(Rect area) {
  _size = ChooseSize(area.Size);
  _lines.Break(LineWidth(area.Size.x, _size));
  // Evening comes before cutting, because it breaks the lines again and would bring back what was
  // cut.
  if (PointOf(_style.Align).x == 0.5f) KeepLastWordCompany();
  if (_style.Overflow == TextOverflow::Ellipsis) CutTo(area.Size);

  _characters.clear();
  _bars.clear();
  Vec2 share = PointOf(_style.Align);
  Vec2 size = _lines.Size() * _size;
  // The share of the free room goes to the left and below: 60 wide in 100 with a share of 0.5
  // begins at 20. When the text is larger than the area, the free room is negative and the text
  // sticks out.
  _bounds = {area.Min + (area.Size - size) * share, size};

  float baseline = _bounds.Max().y;
  if (!_lines.Lines().empty()) baseline -= _lines.Lines().front().Ascent * _size;
  for (const TextLine& line : _lines.Lines()) {
    // Each line is aligned by its own width, not by that of the widest.
    float left = area.Min.x + (area.Size.x - line.Width * _size) * share.x;
    PlaceBars(line, {left, baseline});
    PlaceLine(line, {left, baseline});
    baseline -= line.Step * _size;
  }
}

// The largest size at which the text fits, or the smallest allowed.
float TextLayout::ChooseSize(Vec2 room) {
  float largest = _style.Size;
  // A smallest size of 0 or less, or one that isn't below the full size, turns shrinking off.
  if (_style.SmallestSize <= 0 || _style.SmallestSize >= largest || Fits(largest, room)) return largest;

  float smallest = _style.SmallestSize;
  // The lower end fits or is the smallest allowed, while the upper end does not fit. From 5 to 20,
  // eight halvings bring them within 0.1 of each other.
  while (largest - smallest > 0.1f) {
    float middle = (smallest + largest) / 2;
    (Fits(middle, room) ? smallest : largest) = middle;
  }
  return smallest;
}

// Leaves the lines broken for the size it tried. A torn word counts as not fitting, even if its
// pieces would have room.
bool TextLayout::Fits(float size, Vec2 room) {
  _lines.Break(LineWidth(room.x, size));
  Vec2 needed = (_lines.Size() - Tolerance) * size;
  return needed.x <= room.x && needed.y <= room.y && !_lines.HasTornWords();
}

// A single short word below lines that are set around the middle looks forgotten. So they share their words evenly
// then, without becoming more.
void TextLayout::KeepLastWordCompany() {
  // This refers to the list that Break refills, so its size below is that of the latest trial.
  const auto& lines = _lines.Lines();
  float widest = _lines.Size().x;
  size_t count = lines.size();
  // An empty last line, or one wider than half the widest, is left alone.
  if (count < 2 || lines.back().Width == 0 || lines.back().Width > widest / 2 || _lines.HasTornWords()) return;
  float narrow = widest / 2;
  // The upper end is always a width that keeps the number of lines and tears no word. The last
  // trial may have been one that failed, hence the final Break.
  while (widest - narrow > 0.25f) {
    float middle = (narrow + widest) / 2;
    _lines.Break(middle);
    (lines.size() == count && !_lines.HasTornWords() ? widest : narrow) = middle;
  }
  _lines.Break(widest);
}

void TextLayout::CutTo(Vec2 room) {
  room = room / _size + Tolerance;
  const auto& lines = _lines.Lines();
  if (lines.empty()) return;

  // The first line stays even if it is too high for the room. Each further one adds the step from
  // the line before it.
  float height = lines.front().Ascent + lines.front().Descent;
  size_t fitting = 1;
  while (fitting < lines.size()) {
    height += lines[fitting - 1].Step;
    if (height > room.y) break;
    ++fitting;
  }
  bool isCut = fitting < lines.size();
  if (isCut) _lines.DropLinesFrom(int(fitting));
  for (size_t i = 0; i < lines.size(); ++i) {
    bool isLast = i + 1 == lines.size();
    // The last line that is left gets its ellipsis even when it is narrow enough, to show that
    // lines below it are missing.
    if (lines[i].Width > room.x || (isCut && isLast)) _lines.CutLine(int(i), room.x);
  }
}

void TextLayout::PlaceLine(const TextLine& line, Vec2 start) {
  for (int i = line.First; i < line.End; ++i) {
    PlaceLetter(_lines.Letters()[i], start);
    start.x += _lines.Letters()[i].Width() * _size;
  }
  // The ellipsis lies outside the line's range of letters. CutLine leaves no space before it, so
  // it stands right behind the ink.
  if (line.Ellipsis >= 0) PlaceLetter(_lines.Letters()[line.Ellipsis], start);
}

void TextLayout::PlaceLetter(const Letter& letter, Vec2 origin) {
  float em = letter.Size * _size;
  Rect ink{origin + (letter.Glyph.Ink.Min + letter.Glyph.Offset) * em, letter.Glyph.Ink.Size * em};
  // The raise is a multiple of the whole text's size, not of this letter's em.
  ink.Min.y += letter.Raise * _size;

  TextCharacter character{.Baseline = origin.y, .Shown = letter, .Em = em};
  character.IsVisible = letter.Is == Letter::Kind::Ink && letter.Glyph.Ink.Size.x > 0;
  character.Corners = {Vec3(ink.Min, 0), Vec3(ink.Min.x, ink.Max().y, 0), Vec3(ink.Max(), 0),
                       Vec3(ink.Max().x, ink.Min.y, 0)};
  // A corner 10 above the baseline moves 2 to the right, and one below the baseline moves to the
  // left.
  if (Has(_lines.HowOf(letter.Stretch).Style, FontStyle::Italic)) {
    for (Vec3& corner : character.Corners) corner.x += (corner.y - origin.y) * ItalicSlant;
  }
  _characters.push_back(character);
}

// The letters of one stretch share a bar.
void TextLayout::PlaceBars(const TextLine& line, Vec2 start) {
  // The line's width leaves out the spaces at its end, so no bar reaches under them.
  float end = start.x + line.Width * _size;
  for (const BarKind& kind : BarKinds) {
    TextBar* open = nullptr;
    float x = start.x;
    for (int i = line.First; i < line.End && x < end; ++i) {
      const Letter& letter = _lines.Letters()[i];
      float right = std::min(x + letter.Width() * _size, end);
      if (!Has(_lines.HowOf(letter.Stretch).Style, kind.Style)) {
        open = nullptr;
      } else if (open && open->Stretch == letter.Stretch) {
        open->Area.Size.x = right - open->Area.Min.x;
      } else {
        float em = letter.Size * _size;
        Rect area{{x, start.y + letter.Raise * _size + kind.Low * em}, {right - x, (kind.High - kind.Low) * em}};
        // Adding a bar may move the others in memory, but the pointer is renewed in the same step
        // and so never goes stale.
        open = &_bars.emplace_back(TextBar{.Area = area, .Kind = kind.Style, .Stretch = letter.Stretch});
      }
      x = right;
    }
  }
}

void TextLayout::Paint(const std::array<Color, 4>& colors) {
  int stretch = -1;
  std::array<ByteColor, 4> inks;
  auto inksOf = [&](int wanted) -> const std::array<ByteColor, 4>& {
    // Letters of a stretch follow each other, so the colours are worked out only when the stretch
    // changes.
    if (std::exchange(stretch, wanted) == wanted) return inks;
    const Lettering& how = _lines.HowOf(wanted);
    for (size_t i = 0; i < inks.size(); ++i) {
      // A stretch's own ink replaces the colour but not the text's opacity: 0.5 of the text times
      // 0.5 of the stretch gives 0.25, or 64 of 255.
      Color ink = how.Ink.value_or(colors[i]);
      inks[i] = ToBytes(ink.WithAlpha(colors[i].A * how.Opacity));
    }
    return inks;
  };

  for (TextCharacter& character : _characters) {
    character.Colors = inksOf(character.Shown.Stretch);
  }
  for (TextBar& bar : _bars) {
    // A bar has a single colour, that of the lower left corner. A highlight keeps its own and
    // takes only the opacity from the text.
    bar.Ink = inksOf(bar.Stretch)[0];
    if (bar.Kind == FontStyle::Highlight) bar.Ink = ToBytes(HighlightInk * Color(1, 1, 1, colors[0].A));
  }
}

}  // namespace engine
