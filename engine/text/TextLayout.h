#pragma once

#include "engine/draw/Geometry.h"
#include "engine/text/TextLines.h"

namespace engine {

// A character of a text where it is shown. Its corners and colours may be changed, to bend a text or to let its letters
// dance; the next time that the text is laid out, they are as they were.
struct TextCharacter {
  // Spaces and line breaks have their place, but nothing to show.
  bool IsVisible = false;
  float Baseline = 0;
  // Lower left, upper left, upper right, lower right, close around the ink.
  std::array<Vec3, 4> Corners{};
  std::array<ByteColor, 4> Colors{};

  // What it shows, and how large an em of it is.
  Letter Shown;
  float Em = 0;
};

// A line under or through letters, or the ground behind them.
struct TextBar {
  Rect Area;
  FontStyle Kind = FontStyle::Underline;
  int Stretch = 0;
  ByteColor Ink;
};

// Places the letters of a text in a rectangle.
class TextLayout {
 public:
  void SetText(std::string_view text, const TextStyle& style);

  // The room that the text takes in its full size when its lines may be so wide.
  Vec2 Measure(float width = std::numeric_limits<float>::infinity());

  void Arrange(Rect area);
  // Gives everything the text's colour: those of its corners from the lower left onwards, as for a character.
  void Paint(const std::array<Color, 4>& colors);

  std::vector<TextCharacter>& Characters() { return _characters; }
  const std::vector<TextBar>& Bars() const { return _bars; }

  // The size of the letters, which may be smaller than the one asked for.
  float Size() const { return _size; }
  // What the lines cover, without the room around them.
  Rect Bounds() const { return _bounds; }

 private:
  float ChooseSize(Vec2 room);
  float LineWidth(float room, float size) const;
  bool Fits(float size, Vec2 room);
  void KeepLastWordCompany();
  void CutTo(Vec2 room);
  void PlaceLine(const TextLine& line, Vec2 start);
  void PlaceLetter(const Letter& letter, Vec2 origin);
  void PlaceBars(const TextLine& line, Vec2 start);

  TextStyle _style;
  TextLines _lines;
  float _size = 0;
  Rect _bounds;
  std::vector<TextCharacter> _characters;
  std::vector<TextBar> _bars;
};

}  // namespace engine
