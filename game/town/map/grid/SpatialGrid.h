#pragma once

#include "game/town/map/grid/Cells.h"

namespace town::map {

// Files things by the square of the ground that they are in, so that finding those near a place takes a few look-ups.
// Positions are the world's x and z. Moving among squares that were visited before asks for no memory.
template <class T, class Hash = std::hash<T>>
class SpatialGrid {
 public:
  explicit SpatialGrid(float cellSize) : _cellSize(cellSize) {
    if (!(cellSize > 0)) throw ArgumentError("The cells of a spatial grid need a size");
  }

  float CellSize() const { return _cellSize; }
  // The square at the origin has its middle there. Halves go to the even neighbour.
  IntVec2 PositionToCoord(Vec2 position) const {
    return {int(std::lrint(position.x / _cellSize)), int(std::lrint(position.y / _cellSize))};
  }

  bool HasItem(const T& item) const { return _items.contains(item); }
  IntVec2 CoordOf(const T& item) const { return _items.at(item); }

  void AddOrUpdate(const T& item, Vec2 position) {
    IntVec2 cell = PositionToCoord(position);
    auto [filed, isNew] = _items.try_emplace(item, cell);
    if (!isNew && filed->second == cell) return;
    if (!isNew) std::erase(_cells[std::exchange(filed->second, cell)], item);
    _cells[cell].push_back(item);
  }

  void Remove(const T& item) {
    if (auto filed = _items.extract(item)) std::erase(_cells[filed.mapped()], filed.key());
  }

  void Clear() {
    _items.clear();
    _cells.clear();
  }

  // Refills a list with all in the position's square and so many around it, column by column.
  void GetNearestNonAlloc(Vec2 position, int cellSearchRange, std::vector<T>& found) const {
    found.clear();
    for (IntVec2 cell : Cells(PositionToCoord(position) - cellSearchRange, IntVec2(2 * cellSearchRange + 1))) {
      if (auto there = _cells.find(cell); there != _cells.end())
        std::ranges::copy(there->second, std::back_inserter(found));
    }
  }

 private:
  float _cellSize;
  CellMap<std::vector<T>> _cells;
  std::unordered_map<T, IntVec2, Hash> _items;
};

}  // namespace town::map
