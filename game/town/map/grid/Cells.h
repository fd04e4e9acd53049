#pragma once

#include "engine/math/Vector.h"

// A cell is an `IntVec2`. The side with the largest x is the right, that with the largest y the top.
namespace town::map {

struct CellHash {
  size_t operator()(IntVec2 cell) const { return size_t(uint32_t(cell.x)) * 0x9E3779B97F4A7C15 + uint32_t(cell.y); }
};

template <class Value>
using CellMap = std::unordered_map<IntVec2, Value, CellHash>;
using CellSet = std::unordered_set<IntVec2, CellHash>;

// The cells of a rectangle, column by column: `for (IntVec2 cell : Cells(anchor, size))`.
class Cells {
 public:
  class Iterator {
   public:
    using value_type = IntVec2;
    using difference_type = ptrdiff_t;

    Iterator() = default;
    Iterator(IntVec2 cell, int bottom, int height) : _cell(cell), _bottom(bottom), _height(height) {}

    IntVec2 operator*() const { return _cell; }
    Iterator& operator++() {
      if (++_cell.y == _bottom + _height) _cell = {_cell.x + 1, _bottom};
      return *this;
    }
    Iterator operator++(int) { return std::exchange(*this, ++Iterator(*this)); }
    bool operator==(const Iterator& other) const { return _cell == other._cell; }

   private:
    IntVec2 _cell{};
    int _bottom = 0, _height = 0;
  };

  Cells(IntVec2 first, IntVec2 size) : _first(first), _size(size.x > 0 && size.y > 0 ? size : IntVec2(0)) {}

  Iterator begin() const { return {_first, _first.y, _size.y}; }
  Iterator end() const { return {{_first.x + _size.x, _first.y}, _first.y, _size.y}; }

 private:
  IntVec2 _first, _size;
};

}  // namespace town::map
