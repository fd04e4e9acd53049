/*
 * Turns the characters and bars of a laid-out text into quads of a mesh. Shadow, outline and
 * letters are the same walk over the text with another Copy, which says how to grow, soften, move
 * and ink it. The depth in the glyph atlas falls with the distance from the ink, so one cell
 * serves different growths and blurs. What is added first lies below, so callers go from the
 * shadow to the letters.
 */
#include "engine/text/TextGeometry.h"

#include "engine/math/Mix.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/GlyphShape.h"

namespace engine {

namespace {

constexpr float PixelsPerEm = GlyphShape::PixelsPerEm;
constexpr float Reach = GlyphShape::Reach / PixelsPerEm;
// By how much the depth in the atlas changes over an em; the edge of the ink is at a half.
constexpr float DepthPerEm = 0.5f / Reach;
// Small letters need some room around the ink for their soft edges.
constexpr float EdgeRoom = 3 / PixelsPerEm;

// The ink's opacity is multiplied by the letter's, so the shadow of a faded text fades with it:
// 0.5 on a letter at 51 of 255 gives 0.1.
ByteColor Inked(ByteColor letter, const std::optional<Color>& ink) {
  return ink ? ToBytes(ink->WithAlpha(ink->A * float(letter.w) / 255)) : letter;
}

}  // namespace

void TextGeometry::AddShadow(const TextShadow& shadow, float outlineWidth) {
  Add({.Ink = shadow.Ink, .Offset = shadow.Offset, .Growth = outlineWidth, .Softness = shadow.Blur});
}

void TextGeometry::AddOutline(const TextOutline& outline) { Add({.Ink = outline.Ink, .Growth = outline.Width}); }

void TextGeometry::AddLetters(const std::optional<TextSplit>& split) { Add({.Split = split}); }

void TextGeometry::Add(const Copy& copy) {
  for (const TextBar& bar : _text.Bars()) {
    // Highlights lie behind the letters and come with the letters' own copy; a shadow or an
    // outline has none.
    if (bar.Kind == FontStyle::Highlight && !copy.Ink) AddBar(bar, copy);
  }
  for (const TextCharacter& character : _text.Characters()) {
    if (character.IsVisible) AddCharacter(character, copy);
  }
  for (const TextBar& bar : _text.Bars()) {
    if (bar.Kind != FontStyle::Highlight) AddBar(bar, copy);
  }
}

void TextGeometry::AddCharacter(const TextCharacter& character, const Copy& copy) {
  const Letter& letter = character.Shown;
  const Rect& ink = letter.Glyph.Ink;
  // Lengths of the text become ems here. Growth stops short of the reach to leave room for the
  // soft edge, and the blur gets at most what is left, as the depth ends there.
  float growth = std::min(copy.Growth / character.Em + letter.Boldness, Reach - EdgeRoom);
  float softness = std::min(copy.Softness / character.Em, Reach - growth);
  float margin = std::min(growth + softness + EdgeRoom, Reach);

  const auto& corners = character.Corners;
  // The side spans the ink, so if that is 0.5 em wide, a margin of 0.1 em is 0.2 of the side.
  // Going along the character's own sides keeps the margin right for one that is turned or
  // stretched.
  Vec3 right = (corners[3] - corners[0]) * (margin / ink.Size.x);
  Vec3 up = (corners[1] - corners[0]) * (margin / ink.Size.y);
  Vec3 offset(copy.Offset, 0);

  GlyphAtlas::Cell cell = The<GlyphAtlas>().Find(*letter.Glyph.Source, letter.Glyph.Index);
  // Must be the same margin as that of the corners, or the glyph would change its size.
  Vec2 low = cell.Origin + (ink.Min - margin) * GlyphAtlas::UvPerEm;
  Vec2 high = cell.Origin + (ink.Max() + margin) * GlyphAtlas::UvPerEm;
  // Growth lowers the depth at which the ink begins: none leaves 0.5, and half the reach gives
  // 0.25.
  Vec2 edge(0.5f - growth * DepthPerEm, softness * DepthPerEm);
  auto vertex = [&](int corner, Vec3 outwards, float u, float v) {
    return Vertex{.Position = corners[corner] + outwards + offset,
                  .Tint = Inked(character.Colors[corner], copy.Ink),
                  .Uv0 = Vec4(u, v, edge),
                  .Uv1 = cell.Channel};
  };
  std::array quad{vertex(0, -right - up, low.x, low.y), vertex(1, up - right, low.x, high.y),
                  vertex(2, right + up, high.x, high.y), vertex(3, right - up, high.x, low.y)};
  if (copy.Split) return AddInTwo(quad, *copy.Split);
  _mesh.AddQuad(quad);
}

void TextGeometry::AddInTwo(const std::array<Vertex, 4>& corners, const TextSplit& split) {
  auto& [lowerLeft, upperLeft, upperRight, lowerRight] = corners;
  float left = lowerLeft.Position.x, width = lowerRight.Position.x - left;
  // Where the edge cuts the quad, margin included: from 10 to 30 with the edge at 15, it is 0.25.
  // A quad without width counts as right of the edge.
  float share = width > 0 ? std::clamp((split.Edge - left) / width, 0.0f, 1.0f) : 0;
  auto between = [share](const Vertex& from, const Vertex& to) {
    // The colour and the channel are those of the right side; places and atlas coordinates are
    // mixed.
    Vertex vertex = to;
    vertex.Position = Mix(from.Position, to.Position, share);
    vertex.Uv0 = Mix(from.Uv0, to.Uv0, share);
    return vertex;
  };
  Vertex lower = between(lowerLeft, lowerRight), upper = between(upperLeft, upperRight);
  auto painted = [&split](Vertex vertex) {
    vertex.Tint = Inked(vertex.Tint, split.Left);
    return vertex;
  };
  // At 0 or 1 one of the parts would have no width and is left out.
  if (share > 0) _mesh.AddQuad(painted(lowerLeft), painted(upperLeft), painted(upper), painted(lower));
  if (share < 1) _mesh.AddQuad(lower, upper, upperRight, lowerRight);
}

// Bars are all ink: they look at no channel, and their edge lies below nothing.
void TextGeometry::AddBar(const TextBar& bar, const Copy& copy) {
  // Grows on every side: 100 by 2 with a growth of 1 becomes 102 by 4.
  Rect area{bar.Area.Min + copy.Offset - copy.Growth, bar.Area.Size + copy.Growth * 2};
  ByteColor ink = Inked(bar.Ink, copy.Ink);
  auto vertex = [&](float x, float y) { return Vertex{.Position = {x, y, 0}, .Tint = ink, .Uv0 = {0, 0, -1, 0}}; };
  _mesh.AddQuad(vertex(area.Min.x, area.Min.y), vertex(area.Min.x, area.Max().y), vertex(area.Max().x, area.Max().y),
                vertex(area.Max().x, area.Min.y));
}

}  // namespace engine
