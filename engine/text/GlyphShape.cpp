/*
 * Turns the outline of a glyph into a picture of distances to its edge. HarfBuzz feeds the outline
 * to callbacks, which break it into straight lines in pixels. From their bounds follows the size
 * of the picture; then one pass over the lines finds how far each pixel is from the edge, and
 * another on which side it lies. Both passes rely on lines that have a length and on a margin of
 * Reach pixels around the ink.
 */
#include "engine/text/GlyphShape.h"

#include <hb.h>

namespace engine {

namespace {

struct Line {
  Vec2 From, To;
};

// Collects an outline as short straight lines, in pixels.
class Outline {
 public:
  explicit Outline(float pixelsPerUnit) : _pixelsPerUnit(pixelsPerUnit) {}

  const std::vector<Line>& Lines() const { return _lines; }

  void LineTo(Vec2 to) {
    // A line without length would make Approach divide by zero.
    if (to != _at) _lines.push_back({_at, to});
    _at = to;
  }

  void CurveTo(Vec2 control, Vec2 to) {
    // LineTo moves _at, so the start of the curve has to be kept.
    Vec2 from = _at;
    // This is zero for a straight curve with its control point half-way, which takes one line.
    // From (0,0) by (6,0) to (12,12) it is (0,12), and the root of 12 * 12 gives 1 + 12 lines.
    int steps = StepsFor(from - control * 2.0f + to);
    for (int i = 1; i <= steps; ++i) {
      float t = float(i) / float(steps);
      LineTo(glm::mix(glm::mix(from, control, t), glm::mix(control, to, t), t));
    }
  }

  void CurveTo(Vec2 control1, Vec2 control2, Vec2 to) {
    Vec2 from = _at;
    // Two measures of bending are added, so even a straight cubic curve takes two lines.
    int steps = StepsFor(from - control1 - control2 + to) + StepsFor(control1 - control2);
    for (int i = 1; i <= steps; ++i) {
      float t = float(i) / float(steps);
      Vec2 middle = glm::mix(control1, control2, t);
      Vec2 before = glm::mix(glm::mix(from, control1, t), middle, t);
      Vec2 after = glm::mix(middle, glm::mix(control2, to, t), t);
      LineTo(glm::mix(before, after, t));
    }
  }

  static hb_draw_funcs_t* Functions() {
    // Made once and shared by all outlines. The callbacks capture nothing; the outline they fill
    // comes in as `self`. None is set for closing a contour, as HarfBuzz itself draws the line
    // back to the start where one is needed.
    static hb_draw_funcs_t* const functions = [] {
      auto* made = hb_draw_funcs_create();
      hb_draw_funcs_set_move_to_func(
          made, [](auto*, void* self, auto*, float x, float y, void*) { Of(self)._at = Of(self).Pixel(x, y); }, nullptr,
          nullptr);
      hb_draw_funcs_set_line_to_func(
          made, [](auto*, void* self, auto*, float x, float y, void*) { Of(self).LineTo(Of(self).Pixel(x, y)); },
          nullptr, nullptr);
      hb_draw_funcs_set_quadratic_to_func(
          made,
          [](auto*, void* self, auto*, float cx, float cy, float x, float y, void*) {
            Of(self).CurveTo(Of(self).Pixel(cx, cy), Of(self).Pixel(x, y));
          },
          nullptr, nullptr);
      hb_draw_funcs_set_cubic_to_func(
          made,
          [](auto*, void* self, auto*, float cx, float cy, float dx, float dy, float x, float y, void*) {
            Of(self).CurveTo(Of(self).Pixel(cx, cy), Of(self).Pixel(dx, dy), Of(self).Pixel(x, y));
          },
          nullptr, nullptr);
      hb_draw_funcs_make_immutable(made);
      return made;
    }();
    return functions;
  }

 private:
  static Outline& Of(void* self) { return *static_cast<Outline*>(self); }

  Vec2 Pixel(float x, float y) const { return Vec2(x, y) * _pixelsPerUnit; }

  // The more a curve bends, the more lines it takes to stay within a hundredth of a pixel.
  static int StepsFor(Vec2 bend) { return 1 + int(std::sqrt(glm::length(bend) * 12)); }

  float _pixelsPerUnit;
  Vec2 _at{0, 0};
  std::vector<Line> _lines;
};

// Lowers the squared distances of the pixels near a line.
void Approach(const Line& line, const GlyphShape& shape, std::vector<float>& squares) {
  constexpr int reach = GlyphShape::Reach;
  Vec2 low = glm::min(line.From, line.To), high = glm::max(line.From, line.To);
  // The box around the line, widened by Reach and cut to the picture. `last` is exclusive.
  IntVec2 first = glm::max(IntVec2(glm::floor(low)) - reach - shape.Corner, IntVec2(0));
  IntVec2 last = glm::min(IntVec2(glm::ceil(high)) + reach - shape.Corner, shape.Size);

  Vec2 along = line.To - line.From;
  float perLength = 1 / glm::dot(along, along);
  for (int y = first.y; y < last.y; ++y) {
    for (int x = first.x; x < last.x; ++x) {
      Vec2 pixel = Vec2(IntVec2(x, y) + shape.Corner) + 0.5f - line.From;
      // Beyond an end of the line, the end itself is nearest. For a line from (0,0) to (10,0) and
      // a pixel centre at (12.5,3.5), 1.25 is clamped to 1, the gap is (2.5,3.5) and its square
      // 18.5.
      Vec2 gap = pixel - along * std::clamp(glm::dot(pixel, along) * perLength, 0.0f, 1.0f);
      float& square = squares[size_t(y) * shape.Size.x + x];
      square = std::min(square, glm::dot(gap, gap));
    }
  }
}

// How often the outline winds around the centre of each pixel; inside, that is not 0.
std::vector<int> CountWindings(const std::vector<Line>& lines, const GlyphShape& shape) {
  std::vector<int> windings(size_t(shape.Size.x) * shape.Size.y, 0);
  for (const Line& line : lines) {
    // The first row whose centre is at or above y. With the corner at 0, a line from 1.2 to 3.7
    // crosses rows 1 to 3. As the upper row is left out, a point shared by two lines isn't counted
    // twice, and a level line crosses none, which keeps the division below from zero.
    auto row = [&](float y) { return int(std::ceil(y - 0.5f)) - shape.Corner.y; };
    int from = row(line.From.y), to = row(line.To.y);
    for (int y = std::min(from, to); y < std::max(from, to); ++y) {
      float height = float(y + shape.Corner.y) + 0.5f;
      float x = glm::mix(line.From.x, line.To.x, (height - line.From.y) / (line.To.y - line.From.y));
      int column = int(std::ceil(x - 0.5f)) - shape.Corner.x;
      // Marks the first pixel whose centre is at or right of the crossing: 1 for a line going up,
      // -1 for one going down.
      windings[size_t(y) * shape.Size.x + column] += from < to ? 1 : -1;
    }
  }
  for (int y = 0; y < shape.Size.y; ++y) {
    auto row = windings.begin() + ptrdiff_t(y) * shape.Size.x;
    // Summed from the left, marks of -1 in column 2 and 1 in column 5 give -1 in columns 2 to 4
    // and 0 elsewhere.
    std::partial_sum(row, row + shape.Size.x, row);
  }
  return windings;
}

}  // namespace

GlyphShape TraceGlyph(hb_font_t& font, uint32_t glyph) {
  int unitsPerEm = 0;
  hb_font_get_scale(&font, &unitsPerEm, nullptr);
  Outline outline(float(GlyphShape::PixelsPerEm) / float(unitsPerEm));
  hb_font_get_glyph_shape(&font, glyph, Outline::Functions(), &outline);

  GlyphShape shape;
  const auto& lines = outline.Lines();
  if (lines.empty()) return shape;

  Vec2 low = lines[0].From, high = low;
  for (const Line& line : lines) {
    // The ends of lines are enough, as contours are closed and each start is also an end.
    low = glm::min(low, line.To);
    high = glm::max(high, line.To);
  }
  shape.Corner = IntVec2(glm::floor(low)) - GlyphShape::Reach;
  shape.Size = IntVec2(glm::ceil(high)) + GlyphShape::Reach - shape.Corner;

  constexpr float reach = GlyphShape::Reach;
  // Starting from the square of Reach caps the distances, so the bytes below can't overflow.
  std::vector<float> squares(size_t(shape.Size.x) * shape.Size.y, reach * reach);
  for (const Line& line : lines) Approach(line, shape, squares);
  std::vector<int> windings = CountWindings(lines, shape);

  shape.Distances.resize(squares.size());
  for (size_t i = 0; i < squares.size(); ++i) {
    float distance = std::sqrt(squares[i]) * (windings[i] ? 1.0f : -1.0f);
    // From -8 to 8 pixels becomes 0 to 255: 4 pixels inside give 1.5 * 127.5, rounded to 191, and
    // the edge itself gives 128.
    shape.Distances[i] = uint8_t(std::lround((distance / reach + 1) * 127.5f));
  }
  return shape;
}

}  // namespace engine
