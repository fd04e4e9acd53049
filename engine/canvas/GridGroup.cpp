/*
 * Sizes and places children in a grid whose column count is set or follows from the width. The
 * height needs and both passes of `Arrange` go through `ColumnsThatFit`, so the width must be
 * settled before the height is asked for.
 */
#include "engine/canvas/GridGroup.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(GridGroup)

void GridGroup::Fields(engine::Fields& f) {
  LayoutGroup::Fields(f);
  f("CellSize", _cellSize);
  f("Spacing", _spacing);
  f("Columns", _columns);
}

float GridGroup::Span(Axis axis, int cells) const {
  // There is one gap fewer than there are cells: 3 cells of 100 with a spacing of 10 take 320.
  return cells > 0 ? float(cells) * (_cellSize[axis] + _spacing[axis]) - _spacing[axis] : 0;
}

int GridGroup::ColumnsThatFit() const {
  if (_columns > 0) return _columns;
  float room = RectOf(*this).Size().x - GetPadding().Along(AxisX) + _spacing.x;
  float step = _cellSize.x + _spacing.x;
  // The small addition keeps rounding from losing a column that just fits. At least 1 comes out,
  // as callers divide by it.
  return step > 0 ? int(std::clamp(room / step + 0.001f, 1.0f, 1e6f)) : 1;
}

LayoutNeeds GridGroup::GroupNeeds(Axis axis) {
  int count = int(Children().size());
  float padding = GetPadding().Along(axis);
  if (axis == AxisX) {
    // As many as fit may be a single column; a square is what looks best.
    int least = _columns > 0 ? _columns : 1;
    int best = _columns > 0 ? _columns : int(std::ceil(std::sqrt(float(count))));
    return {Span(axis, least) + padding, Span(axis, best) + padding, -1};
  }
  int columns = ColumnsThatFit();
  float height = Span(axis, (count + columns - 1) / columns) + padding;
  return {height, height, -1};
}

void GridGroup::Arrange(Axis axis) {
  int count = int(Children().size());
  int columns = ColumnsThatFit();
  // Columns without a child don't count, so a short single row is aligned by what it really holds.
  int cells = axis == AxisX ? std::min(columns, count) : (count + columns - 1) / columns;
  float start = StartOf(axis, Span(axis, cells));
  for (int i = 0; i < count; ++i) {
    int cell = axis == AxisX ? i % columns : i / columns;
    Children()[i]->Place(axis, start + float(cell) * (_cellSize[axis] + _spacing[axis]), _cellSize[axis]);
  }
}

}  // namespace engine
