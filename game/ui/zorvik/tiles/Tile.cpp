/*
 * Cuts rectangles into rows or columns with padding, spacing and weights. Split makes two cuts
 * with the same shares: one of the full canvas, and one of the padded area, whose pieces become
 * the frames.
 */
#include "game/ui/zorvik/tiles/Tile.h"

namespace ui::zorvik {

namespace {

// A strip of an area, from its left or its top.
Rect Slice(Rect area, Axis axis, float start, float size) {
  // Y grows upwards, so a strip of 40 at the top of 0 to 100 begins at 60.
  area.Min[axis] = axis == AxisX ? area.Min.x + start : area.Max().y - start - size;
  area.Size[axis] = size;
  return area;
}

}  // namespace

Rect ApplyPadding(const Rect& area, const Padding& padding) {
  return {area.Min + Vec2(padding.Left, padding.Bottom), area.Size - Vec2(padding.Horizontal(), padding.Vertical())};
}

std::vector<Tile> Tile::Split(int count, SplitOrientation orientation, float spacing, const Padding& padding,
                              std::vector<float> weights) const {
  if (count <= 0) return {};
  if (count == 1) return {Tile(Canvas)};
  // Weights that don't match the count are dropped for equal ones.
  if (int(weights.size()) != count) weights.assign(size_t(count), 1);
  float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);

  Axis axis = orientation == SplitOrientation::Vertical ? AxisX : AxisY;
  Rect inside = ApplyPadding(Canvas, padding);
  std::vector<Tile> tiles;
  float before = 0;
  for (float weight : weights) {
    float share = weight / sum;
    // One spacing is added and each piece gives one back, so the last ends at the padding: three
    // of 300 with spacing 10 are 310 / 3 - 10 = 93.33 wide.
    float step = inside.Size[axis] + spacing;
    tiles.emplace_back(Slice(Canvas, axis, Canvas.Size[axis] * before, Canvas.Size[axis] * share),
                       Slice(inside, axis, step * before, step * share - spacing));
    before += share;
  }
  return tiles;
}

}  // namespace ui::zorvik
