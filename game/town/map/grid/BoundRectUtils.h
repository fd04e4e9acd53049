#pragma once

#include "game/data/map/Footprints.h"
#include "game/town/map/grid/Cells.h"
#include "game/town/map/grid/GridEdge.h"

namespace town::map {

using data::BoundRect;

namespace BoundRectUtils {

// Whatever the layer.
inline bool Contains(const BoundRect& bound, IntVec2 cell) {
  return cell.x >= bound.MinX && cell.x <= bound.MaxX && cell.y >= bound.MinY && cell.y <= bound.MaxY;
}

inline Cells CellsOf(const BoundRect& bound) { return {{bound.MinX, bound.MinY}, bound.Size()}; }

// Whether two of one layer share a border of at least two cells.
bool IsAjacent(const BoundRect& a, const BoundRect& b);

// Groups those that hang together. Groups come before rectangles that stand alone.
std::vector<std::vector<BoundRect>> MergeBounds(std::span<const BoundRect> bounds);

// Whether a cell lies on the side that the step points to, or beyond it.
bool IsOnBoundEdge(const BoundRect& bound, IntVec2 cell, IntVec2 normal);

// On the endless line through both ends. Throws `ArgumentError` for a slanted one.
IntVec2 GetClosestPointOnSegment(IntVec2 from, IntVec2 to, IntVec2 cell);

// The nearest place straight across from a cell; of equally near ones, that on the earlier edge.
std::optional<IntVec2> TryGetClosestPointOnEdge(std::span<const GridEdge> edges, IntVec2 cell);

}  // namespace BoundRectUtils

}  // namespace town::map
