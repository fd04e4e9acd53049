#pragma once

#include "engine/text/TextLayout.h"

namespace engine {

class Fields;

// A line around the letters. Lengths are in the text's own units; beyond a sixth of the letters' size, no outline or
// shadow gets any wider.
struct TextOutline {
  Color Ink{0, 0, 0, 1};
  float Width = 2;

  void Fields(engine::Fields& f);
  bool operator==(const TextOutline&) const = default;
};

// A copy of the letters, outline included, that lies behind them.
struct TextShadow {
  Color Ink{0, 0, 0, 0.3f};
  Vec2 Offset{0, -2};
  float Blur = 2;

  void Fields(engine::Fields& f);
  bool operator==(const TextShadow&) const = default;
};

// What lies to the left of an edge has another colour, as over a bar that fills. The edge may run through a letter.
struct TextSplit {
  // In the space of the text's rectangle.
  float Edge = 0;
  Color Left;

  bool operator==(const TextSplit&) const = default;
};

// Makes the triangles that show a text as it is laid out and painted.
class TextGeometry {
 public:
  TextGeometry(TextLayout& text, Geometry& mesh) : _text(text), _mesh(mesh) {}

  void AddShadow(const TextShadow& shadow, float outlineWidth);
  void AddOutline(const TextOutline& outline);
  void AddLetters(const std::optional<TextSplit>& split = {});

 private:
  // One of the copies of the text that lie on each other.
  struct Copy {
    // In place of the letters' own colours, whose opacity still counts.
    std::optional<Color> Ink;
    Vec2 Offset{0, 0};
    // How far the ink reaches beyond the edges of the letters, and how softly it ends.
    float Growth = 0;
    float Softness = 0;
    std::optional<TextSplit> Split = {};
  };

  void Add(const Copy& copy);
  void AddBar(const TextBar& bar, const Copy& copy);
  void AddCharacter(const TextCharacter& character, const Copy& copy);
  // Takes the corners from the lower left clockwise.
  void AddInTwo(const std::array<Vertex, 4>& corners, const TextSplit& split);

  TextLayout& _text;
  Geometry& _mesh;
};

}  // namespace engine
