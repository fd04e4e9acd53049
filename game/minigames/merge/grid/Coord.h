#pragma once

#include "engine/data/Fields.h"

namespace minigames::merge {

// A cell of the board, counted from its lower left corner, or the size of something on it.
struct Coord {
  Coord() = default;
  Coord(int x, int y) : X(x), Y(y) {}
  Coord(IntVec2 cell) : X(cell.x), Y(cell.y) {}
  operator IntVec2() const { return {X, Y}; }

  int X = 0;
  int Y = 0;

  void Fields(engine::Fields& f);
  bool operator==(const Coord&) const = default;
};

// What lies where, as the backend is told it. A cell that is only a destination names no item.
struct Cell {
  merge::Coord Coord;
  std::optional<int> ItemId;
  std::optional<std::string> MetaId;

  void Fields(engine::Fields& f);
  bool operator==(const Cell&) const = default;
};

// "(2, 0)", and "(2, 0)#17-Tree1".
std::string ToText(const Coord& coord);
std::string ToText(const Cell& cell);

}  // namespace minigames::merge
