#pragma once

#include "engine/data/Fields.h"

namespace data {

// A place on a grid, as requests carry it.
struct Int2 {
  Int2() = default;
  Int2(int x, int y) : X(x), Y(y) {}
  Int2(IntVec2 place) : X(place.x), Y(place.y) {}

  int X = 0;
  int Y = 0;

  void Fields(engine::Fields& f);
};

// The cells that a decor covers.
struct ImmovableGrid {
  int SizeX = 0;
  int SizeY = 0;
  std::vector<int> Mask;

  void Fields(engine::Fields& f);
};

// A rectangle of cells. Both bounds belong to it.
struct BoundRect {
  int Layer = 0;
  int MinX = 0;
  int MinY = 0;
  int MaxX = 0;
  int MaxY = 0;

  void Fields(engine::Fields& f);

  IntVec2 Size() const { return {MaxX - MinX + 1, MaxY - MinY + 1}; }
};

// The area of a district.
struct BoundGrid {
  int SizeX = 0;
  int SizeY = 0;
  std::vector<BoundRect> Bounds;

  void Fields(engine::Fields& f);
};

}  // namespace data
