#pragma once

#include "engine/base/Failure.h"
#include "engine/base/Ref.h"
#include "engine/math/Vector.h"

namespace town::map {

// Files things by the square of the ground that they are in, so that finding those near a place takes a few look-ups.
// Positions are the world's x and z. Moving a thing asks for no memory.
template <class T, class Hash = std::hash<T>>
class SpatialGrid {
 public:
  explicit SpatialGrid(float cellSize) : _cellSize(cellSize) {
    if (!(cellSize > 0)) throw ArgumentError("The cells of a spatial grid need a size");
  }
  SpatialGrid(const SpatialGrid&) = delete;
  SpatialGrid& operator=(const SpatialGrid&) = delete;

  float CellSize() const { return _cellSize; }
  // The square at the origin has its middle there. Halves go to the even neighbour.
  IntVec2 PositionToCoord(Vec2 position) const {
    return {int(std::lrint(position.x / _cellSize)), int(std::lrint(position.y / _cellSize))};
  }

  bool HasItem(const T& item) const { return _items.contains(item); }
  IntVec2 CoordOf(const T& item) const { return {_items.at(item)->first.first, _items.at(item)->first.second}; }

  // It comes last in a square that it enters.
  void AddOrUpdate(const T& item, Vec2 position) {
    IntVec2 coord = PositionToCoord(position);
    Cell cell{coord.x, coord.y};
    auto filed = _items.find(item);
    if (filed == _items.end()) {
      _items.emplace(item, _cells.emplace(cell, item));
    } else if (filed->second->first != cell) {
      auto entry = _cells.extract(filed->second);
      entry.key() = cell;
      filed->second = _cells.insert(std::move(entry));
    }
  }

  // Tells whether it was there.
  bool Remove(const T& item) {
    auto filed = _items.extract(item);
    if (filed) _cells.erase(filed.mapped());
    return bool(filed);
  }

  void Clear() {
    _items.clear();
    _cells.clear();
  }

  // Refills a list with all in the position's square and so many around it, column by column. Where the items are
  // references, a list of a narrower kind gets only those of that kind.
  template <class Kind>
  void GetNearestNonAlloc(Vec2 position, int cellSearchRange, std::vector<Kind>& found) const {
    found.clear();
    IntVec2 first = PositionToCoord(position) - cellSearchRange, last = first + 2 * cellSearchRange;
    for (int x = first.x; x <= last.x; ++x) {
      for (auto& [cell, item] :
           std::ranges::subrange(_cells.lower_bound({x, first.y}), _cells.upper_bound({x, last.y}))) {
        Collect(item, found);
      }
    }
  }

 private:
  using Cell = std::pair<int, int>;
  using Entries = std::multimap<Cell, T>;

  static void Collect(const T& item, std::vector<T>& found) { found.push_back(item); }
  template <class Kind>
  static void Collect(const T& item, std::vector<Ref<Kind>>& found)
    requires(!std::is_same_v<Ref<Kind>, T>)
  {
    if (auto match = item.template As<Kind>()) found.push_back(std::move(match));
  }

  float _cellSize;
  Entries _cells;
  std::unordered_map<T, typename Entries::iterator, Hash> _items;
};

}  // namespace town::map
