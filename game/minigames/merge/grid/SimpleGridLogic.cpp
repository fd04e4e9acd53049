/*
 * Keeps items on a board in two records that have to agree: `_items` tells for every cell what
 * covers it, `_itemsCoords` for every item where its lower left cell is. Insert, Remove, Move and
 * Swap throw before they touch anything, so a refused call leaves the grid as it was. Both records
 * are up to date before an event goes out, so listeners find the new state. Counts are told last,
 * and not at all by Move and Swap.
 */
#include "game/minigames/merge/grid/SimpleGridLogic.h"

#include "engine/base/Failure.h"

namespace minigames::merge {

SimpleGridLogic::SimpleGridLogic(IntVec2 size) : _size(size), _items(size_t(size.x * size.y)) {}

bool SimpleGridLogic::HasCoord(IntVec2 cell) const {
  return cell.x >= 0 && cell.x < _size.x && cell.y >= 0 && cell.y < _size.y;
}

std::optional<SimpleGridItem> SimpleGridLogic::Get(IntVec2 cell) const {
  return HasCoord(cell) ? At(cell) : std::nullopt;
}

std::optional<IntVec2> SimpleGridLogic::CoordOf(const SimpleGridItem& item) const {
  auto found = _itemsCoords.find(item);
  return found == _itemsCoords.end() ? std::nullopt : std::optional(found->second);
}

// An item of several cells comes once for each of them: one of 2 by 2 is listed four times.
std::vector<SimpleGridItem> SimpleGridLogic::Items() const {
  std::vector<SimpleGridItem> items;
  for (auto& item : _items) {
    if (item) items.push_back(*item);
  }
  return items;
}

bool SimpleGridLogic::IsAreaFree(IntVec2 coord, IntVec2 size, std::initializer_list<SimpleGridItem> leaving) const {
  for (int x = coord.x; x < coord.x + size.x; ++x) {
    for (int y = coord.y; y < coord.y + size.y; ++y) {
      // Has to come before the cell is read, as there is no entry for one off the board.
      if (!HasCoord({x, y})) return false;
      auto& item = At({x, y});
      if (item && std::ranges::find(leaving, *item) == leaving.end()) return false;
    }
  }
  return true;
}

void SimpleGridLogic::Insert(const SimpleGridItem& item, IntVec2 coord) {
  if (Contains(item)) throw InvalidOperation("Item already added");
  if (!CanPlaceItem(item, coord)) throw InvalidOperation("Invalid coordinate");

  _itemsCoords[item] = coord;
  Fill(coord, item.Size, item);
  _cellsCount += item.Area();
  _inserted.OnNext({item, coord});
  TellCounts();
}

// Listeners hear of this by the new counts alone.
void SimpleGridLogic::Remove(const SimpleGridItem& item) {
  Fill(PlaceOf(item), item.Size, {});
  _itemsCoords.erase(item);
  _cellsCount -= item.Area();
  TellCounts();
}

void SimpleGridLogic::Move(const SimpleGridItem& item, IntVec2 coord) {
  IntVec2 old = PlaceOf(item);
  if (!CanPlaceItem(item, coord)) throw InvalidOperation("Can't move item");

  // Emptied before the new cells are filled: a 2 by 1 item going from (0, 0) to (1, 0) has (1, 0)
  // in both places, and the other order would wipe it out there.
  Fill(old, item.Size, {});
  Fill(coord, item.Size, item);
  _itemsCoords[item] = coord;
  _moved.OnNext({old, coord, item});
}

void SimpleGridLogic::Swap(const SimpleGridItem& item1, const SimpleGridItem& item2) {
  // With equal sizes, each item fills exactly the cells that the other leaves, so none has to be
  // emptied.
  if (item1.Size != item2.Size) throw InvalidOperation("Can't swap items of different sizes");
  // Crosswise: `coord1` is where the first item goes, not where it was. Both are looked up before
  // any cell changes.
  IntVec2 coord1 = PlaceOf(item2), coord2 = PlaceOf(item1);

  Fill(coord1, item1.Size, item1);
  Fill(coord2, item2.Size, item2);
  _itemsCoords[item1] = coord1;
  _itemsCoords[item2] = coord2;
  _swapped.OnNext({item1, item2, coord1, coord2});
}

void SimpleGridLogic::Clear() {
  // Has to be asked before the records are emptied; clearing an empty grid still tells of the
  // clearing, but no counts.
  bool hadItems = !_itemsCoords.empty();
  Fill({0, 0}, _size, {});
  _itemsCoords.clear();
  _cellsCount = 0;
  _cleared.OnNext();
  if (hadItems) TellCounts();
}

IntVec2 SimpleGridLogic::PlaceOf(const SimpleGridItem& item) const {
  auto coord = CoordOf(item);
  if (!coord) throw InvalidOperation("Item not found");
  return *coord;
}

void SimpleGridLogic::Fill(IntVec2 coord, IntVec2 size, const std::optional<SimpleGridItem>& item) {
  for (int x = 0; x < size.x; ++x) {
    for (int y = 0; y < size.y; ++y) At(coord + IntVec2(x, y)) = item;
  }
}

void SimpleGridLogic::TellCounts() const {
  _itemsCountChanged.OnNext(ItemsCount());
  _cellsCountChanged.OnNext(CellsCount());
}

}  // namespace minigames::merge
