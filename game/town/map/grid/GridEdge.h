#pragma once

#include "engine/data/Fields.h"

namespace town::map {

// A straight piece of a surface's border, in one row or one column. `From` is its lower end.
struct GridEdge {
  IntVec2 From{};
  IntVec2 To{};
  // The step across it, into the surface.
  IntVec2 Normal{};
  bool IsActive = false;

  // So is one of a single cell.
  bool IsHorizontal() const { return From.y == To.y; }

  void Fields(engine::Fields& f) {
    f("From", From);
    f("To", To);
    f("Normal", Normal);
    f("IsActive", IsActive);
  }
  bool operator==(const GridEdge&) const = default;
};

}  // namespace town::map
