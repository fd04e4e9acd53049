#pragma once

#include "engine/math/Vector.h"

namespace minigames::merge {

// An item as the grid knows it: by its id, and by how many columns and rows it covers. It lies where its lower left
// cell is.
struct SimpleGridItem {
  int Id = 0;
  IntVec2 Size{1, 1};

  int Area() const { return Size.x * Size.y; }

  bool operator==(const SimpleGridItem&) const = default;
};

struct GridInsertEvent {
  SimpleGridItem Item;
  IntVec2 Coord;

  bool operator==(const GridInsertEvent&) const = default;
};

struct GridMoveEvent {
  IntVec2 OldCoord, NewCoord;
  SimpleGridItem Item;

  bool operator==(const GridMoveEvent&) const = default;
};

struct GridSwapEvent {
  SimpleGridItem Item1, Item2;
  IntVec2 NewCoord1, NewCoord2;

  bool operator==(const GridSwapEvent&) const = default;
};

}  // namespace minigames::merge
