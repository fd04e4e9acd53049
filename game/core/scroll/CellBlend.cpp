/*
 * Expresses the middle of a list's window as a blend between two neighbouring cells, measured from
 * centre to centre and limited to 0 to 1.
 */
#include "game/core/scroll/CellBlend.h"

#include "game/core/scroll/CellPlaces.h"
#include "game/core/scroll/GroupedCells.h"

namespace core {

CellBlend BlendOfPages(ListScroller& list) {
  float size = list.PositionOf(0, ListScroller::Edge::After) - StartOf(list, 0);
  float focus = FocusOf(list);
  int cell = list.IndexAt(focus);
  // From its middle on, in cells.
  float way = (focus - StartOf(list, cell) - size / 2) / (size + list.Spacing);
  if (way > 0) return {std::min(way, 1.0f), cell, std::min(cell + 1, list.NumberOfCells() - 1)};
  // Before the middle, the blend comes from the previous cell: 30 into a cell of 100 without
  // spacing gives -0.2, so 0.8.
  return {std::max(1 + way, 0.0f), std::max(cell - 1, 0), cell};
}

CellBlend BlendOfGroups(ListScroller& list, const GroupedCells& cells) {
  if (list.NumberOfCells() < 2) return {};
  float focus = FocusOf(list);
  int left = list.IndexAt(focus), right = left;
  if (CenterOf(list, left) < focus) {
    right = std::min(left + 1, list.NumberOfCells() - 1);
  } else {
    left = std::max(left - 1, 0);
  }
  cells.ExpandIdsIgnoringSpacers(left, right);

  // Measured only now, since passing over spacers may have changed the pair.
  float start = CenterOf(list, left), way = CenterOf(list, right) - start;
  // Both sides can be the same cell at an end of the list; this avoids dividing by zero.
  if (way == 0) return {focus > start ? 1.0f : 0.0f, left, right};
  return {std::clamp((focus - start) / way, 0.0f, 1.0f), left, right};
}

}  // namespace core
