#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/grid/GridZone.h"

namespace town::map {

// Something that covers a rectangle of cells. Its value, the id of a decor, is all that tells it from others.
class GridItem {
 public:
  explicit GridItem(int64_t value, IntVec2 size = {1, 1});

  int64_t Value() const { return _value; }
  IntVec2 Size() const { return _size; }
  bool IsUnitSize() const { return CellsCount() == 1; }
  int CellsCount() const { return _size.x * _size.y; }

  bool operator==(const GridItem& other) const { return _value == other._value; }

 private:
  int64_t _value;
  IntVec2 _size;
};

// An item with its anchor: its cell with the smallest x and y.
struct PlacedItem {
  GridItem Item;
  IntVec2 Coord;

  map::Cells Cells() const { return {Coord, Item.Size()}; }
};

// The cells of a district: the rectangles in which something may stand, and what stands there.
class Grid final : public BaseDisposable {
 public:
  Grid(IntVec2 size, std::vector<BoundRect> bounds, const std::vector<GridEdge>& edges = {});

  IntVec2 Size() const { return _size; }
  int CellsCount() const { return _size.x * _size.y; }
  const std::vector<BoundRect>& Bounds() const { return _bounds; }
  // A zone's id is its place in here.
  const std::vector<GridZone>& Zones() const { return _zones; }

  // In the order of their coming, except that a new one takes the place of the one that left last: a decor that is
  // moved keeps its turn.
  std::vector<PlacedItem> Items() const;
  int ItemsCount() const { return int(_slotOfValue.size()); }

  bool HasItem(const GridItem& item) const { return _slotOfValue.contains(item.Value()); }
  bool HasItemAt(IntVec2 coord) const { return _slotOfCell.contains(coord); }
  // These two throw where there is none.
  IntVec2 CoordOf(const GridItem& item) const { return _slots[_slotOfValue.at(item.Value())]->Coord; }
  GridItem ItemAt(IntVec2 coord) const { return _slots[_slotOfCell.at(coord)]->Item; }

  // Doesn't look at the rectangles; see `GridUtils::CanInsertItemAtCoord`. Throws `InvalidOperation` and changes
  // nothing when the item is there already, or another is in its way.
  void Insert(const GridItem& item, IntVec2 coord);
  void Remove(const GridItem& item);

  Observable<PlacedItem> ItemInserted() const { return _itemInserted; }
  Observable<PlacedItem> ItemRemoved() const { return _itemRemoved; }

 private:
  IntVec2 _size;
  std::vector<BoundRect> _bounds;
  std::vector<GridZone> _zones;
  std::vector<std::optional<PlacedItem>> _slots;
  std::vector<size_t> _freeSlots;
  std::unordered_map<int64_t, size_t> _slotOfValue;
  CellMap<size_t> _slotOfCell;
  Ref<Command<PlacedItem>> _itemInserted = AddTo(this, New<Command<PlacedItem>>());
  Ref<Command<PlacedItem>> _itemRemoved = AddTo(this, New<Command<PlacedItem>>());
};

}  // namespace town::map
