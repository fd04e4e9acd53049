#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/grid/SimpleGridItem.h"

namespace minigames::merge {

// Which cell holds which item. What can't be is refused with `InvalidOperation` and changes nothing, so ask first.
class SimpleGridLogic final : public BaseDisposable {
 public:
  explicit SimpleGridLogic(IntVec2 size);

  IntVec2 Size() const { return _size; }
  int ItemsCount() const { return int(_itemsCoords.size()); }
  // How many cells hold something.
  int CellsCount() const { return _cellsCount; }

  bool HasCoord(IntVec2 cell) const;
  // The item that covers this cell.
  std::optional<SimpleGridItem> Get(IntVec2 cell) const;
  std::optional<IntVec2> CoordOf(const SimpleGridItem& item) const;
  bool Contains(const SimpleGridItem& item) const { return bool(CoordOf(item)); }
  // What each cell holds, row by row from below. An item comes once for each of its cells.
  std::vector<SimpleGridItem> Items() const;

  // Whether an area lies on the board with nothing on it, or only items that are about to leave.
  bool IsAreaFree(IntVec2 coord, IntVec2 size, std::initializer_list<SimpleGridItem> leaving = {}) const;
  bool CanPlaceItem(const SimpleGridItem& item, IntVec2 coord) const { return IsAreaFree(coord, item.Size, {item}); }

  void Insert(const SimpleGridItem& item, IntVec2 coord);
  void Remove(const SimpleGridItem& item);
  // It may end on cells of its own.
  void Move(const SimpleGridItem& item, IntVec2 coord);
  // Only items of the same size can change places.
  void Swap(const SimpleGridItem& item1, const SimpleGridItem& item2);
  void Clear();

  Observable<GridInsertEvent> ObserveInsert() const { return _inserted; }
  Observable<GridMoveEvent> ObserveMove() const { return _moved; }
  Observable<GridSwapEvent> ObserveSwap() const { return _swapped; }
  Observable<int> ObserveItemsCountChanged() const { return _itemsCountChanged; }
  Observable<int> ObserveCellsCountChanged() const { return _cellsCountChanged; }
  Observable<> ObserveClear() const { return _cleared; }

 private:
  struct ById {
    size_t operator()(const SimpleGridItem& item) const { return std::hash<int>()(item.Id); }
  };

  std::optional<SimpleGridItem>& At(IntVec2 cell) { return _items.at(size_t(cell.y * _size.x + cell.x)); }
  const std::optional<SimpleGridItem>& At(IntVec2 cell) const { return _items.at(size_t(cell.y * _size.x + cell.x)); }
  IntVec2 PlaceOf(const SimpleGridItem& item) const;
  void Fill(IntVec2 coord, IntVec2 size, const std::optional<SimpleGridItem>& item);
  void TellCounts() const;

  IntVec2 _size;
  std::vector<std::optional<SimpleGridItem>> _items;
  std::unordered_map<SimpleGridItem, IntVec2, ById> _itemsCoords;
  int _cellsCount = 0;
  Subject<GridInsertEvent> _inserted{this};
  Subject<GridMoveEvent> _moved{this};
  Subject<GridSwapEvent> _swapped{this};
  Subject<int> _itemsCountChanged{this}, _cellsCountChanged{this};
  Subject<> _cleared{this};
};

}  // namespace minigames::merge
