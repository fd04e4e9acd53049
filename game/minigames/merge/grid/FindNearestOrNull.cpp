/*
 * Searches a board in square rings around a start cell and answers the first cell that suits.
 */
#include "game/minigames/merge/grid/FindNearestOrNull.h"

#include "game/core/invoke/TryInvoke.h"

namespace minigames::merge {

std::optional<IntVec2> FindNearestOrNull(IntVec2 gridSize, IntVec2 start, const std::function<bool(IntVec2)>& suits) {
  auto isOnGrid = [&](IntVec2 cell) {
    return cell.x >= 0 && cell.x < gridSize.x && cell.y >= 0 && cell.y < gridSize.y;
  };
  std::optional<IntVec2> found;
  auto visit = [&](int x, int y) {
    IntVec2 cell = start + IntVec2(x, y);
    // Once a cell is found, the rest of its ring passes through here without asking `suits`.
    if (!found && isOnGrid(cell) && TryInvoke(suits, cell)) found = cell;
  };

  if (!isOnGrid(start)) return {};
  visit(0, 0);
  // No cell is further from the start than the longer side less one: on 9 by 9, ring 8 reaches
  // from corner to corner.
  for (int ring = 1; ring < std::max(gridSize.x, gridSize.y) && !found; ++ring) {
    visit(0, ring);
    visit(0, -ring);
    visit(ring, 0);
    visit(-ring, 0);
    for (int right : {1, -1}) {
      for (int up : {1, -1}) {
        // Goes from the middle of each side towards the corner: in ring 2, (1, 2) and (2, 1) come
        // before (2, 2).
        for (int step = 1; step < ring; ++step) {
          visit(step * right, ring * up);
          visit(ring * right, step * up);
        }
        visit(ring * right, ring * up);
      }
    }
  }
  return found;
}

}  // namespace minigames::merge
