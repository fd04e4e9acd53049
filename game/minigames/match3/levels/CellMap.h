#pragma once

#include "engine/math/Vector.h"

namespace match3 {

// A value for each coordinate of a board, holes included.
template <class T>
class CellMap {
 public:
  CellMap() = default;
  explicit CellMap(IntVec2 size) : _size(size), _values(size.x * size.y) {}

  IntVec2 Size() const { return _size; }
  bool Contains(IntVec2 coord) const { return coord.x >= 0 && coord.y >= 0 && coord.x < _size.x && coord.y < _size.y; }

  T& At(IntVec2 coord) { return _values[IndexOf(coord)]; }
  const T& At(IntVec2 coord) const { return _values[IndexOf(coord)]; }

  // Row by row from the lowest, each from the left. This order settles all ties on the board.
  std::vector<IntVec2> GetCoords() const {
    std::vector<IntVec2> coords;
    for (int y = 0; y < _size.y; ++y) {
      for (int x = 0; x < _size.x; ++x) coords.emplace_back(x, y);
    }
    return coords;
  }

  bool operator==(const CellMap&) const = default;

 private:
  size_t IndexOf(IntVec2 coord) const {
    if (!Contains(coord)) throw std::out_of_range("A coordinate lies outside of the board");
    return coord.y * _size.x + coord.x;
  }

  IntVec2 _size{0, 0};
  std::vector<T> _values;
};

}  // namespace match3
