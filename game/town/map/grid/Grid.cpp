/*
 * Keeps the items of a grid in slots, with one index from value to slot and another from cell to
 * slot. `Insert` and `Remove` change all three together, and tell subscribers only once they agree
 * again.
 */
#include "game/town/map/grid/Grid.h"

namespace town::map {

GridItem::GridItem(int64_t value, IntVec2 size) : _value(value), _size(size) {
  if (size.x < 1 || size.y < 1) throw ArgumentError("Size can't be zero or less");
}

Grid::Grid(IntVec2 size, std::vector<BoundRect> bounds, const std::vector<GridEdge>& edges)
    : _size(size), _bounds(std::move(bounds)) {
  // The order of the merged groups sets the zone ids.
  for (auto& group : BoundRectUtils::MergeBounds(_bounds)) _zones.emplace_back(std::move(group), edges);
}

std::vector<PlacedItem> Grid::Items() const {
  std::vector<PlacedItem> items;
  for (auto& slot : _slots) {
    if (slot) items.push_back(*slot);
  }
  return items;
}

void Grid::Insert(const GridItem& item, IntVec2 coord) {
  PlacedItem placed{item, coord};
  if (HasItem(item)) throw InvalidOperation("Item already added");
  // All checks come before the first change, so a throw leaves the grid as it was.
  for (IntVec2 cell : placed.Cells()) {
    if (HasItemAt(cell)) throw InvalidOperation(fmt::format("The cell ({}, {}) is taken", cell.x, cell.y));
  }

  if (_freeSlots.empty()) {
    _freeSlots.push_back(_slots.size());
    _slots.emplace_back();
  }
  // The slot freed last is used first, and `Items` lists by slot.
  size_t slot = _freeSlots.back();
  _freeSlots.pop_back();
  _slots[slot] = placed;
  _slotOfValue[item.Value()] = slot;
  for (IntVec2 cell : placed.Cells()) _slotOfCell[cell] = slot;
  _itemInserted->Execute(placed);
}

void Grid::Remove(const GridItem& item) {
  if (!HasItem(item)) throw InvalidOperation("Item not found");
  size_t slot = _slotOfValue.extract(item.Value()).mapped();
  // The stored item gives the cells to clear, so the caller's copy needs only the right value, not
  // the right size.
  PlacedItem placed = *std::exchange(_slots[slot], std::nullopt);
  _freeSlots.push_back(slot);
  for (IntVec2 cell : placed.Cells()) _slotOfCell.erase(cell);
  _itemRemoved->Execute(placed);
}

}  // namespace town::map
