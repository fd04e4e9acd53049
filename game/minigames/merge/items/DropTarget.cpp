/*
 * Treats the dropped item as a square of one cell and looks for the best covered item of its kind,
 * in the cell under its middle and the eight around it.
 */
#include "game/minigames/merge/items/DropTarget.h"

namespace minigames::merge {

float GetItemsIntersectionAmount(Vec2 place, IntVec2 cell) {
  Vec2 corner(cell);
  Vec2 overlap = glm::min(place + 0.5f, corner + 1.0f) - glm::max(place - 0.5f, corner);
  // At (2.7, 3.5) it covers 0.8 of cell (2, 3) and 0.2 of (3, 3). Each side is cut off at 0, or
  // two negative ones would multiply to a positive area.
  return std::max(0.0f, overlap.x) * std::max(0.0f, overlap.y);
}

Ref<ItemEntity> TryGetIntersectingItem(const Board& board, const ItemEntity& dropped, Vec2 place, float leastAmount) {
  // Of cells that are covered alike, the earlier one counts.
  constexpr std::pair<int, int> directions[] = {{0, 0},   {1, 1},  {1, 0},  {1, -1}, {0, -1},
                                                {-1, -1}, {-1, 0}, {-1, 1}, {0, 1}};
  Ref<ItemEntity> target;
  float most = -1;
  for (auto [x, y] : directions) {
    IntVec2 cell = IntVec2(place) + IntVec2(x, y);
    float amount = GetItemsIntersectionAmount(place, cell);
    if (amount < std::clamp(leastAmount, 0.0f, 1.0f) || amount <= most) continue;
    auto item = board.ItemAt(cell);
    if (!item || item.Get() == &dropped || item->Meta() != dropped.Meta()) continue;
    target = item;
    most = amount;
  }
  return target;
}

}  // namespace minigames::merge
