#pragma once

#include "game/town/map/grid/BoundRectUtils.h"

namespace town::map {

// Rectangles of one layer that hang together, with the edges that lie in them.
class GridZone {
 public:
  // At least one rectangle. Of the edges it keeps its own.
  explicit GridZone(std::vector<BoundRect> bounds, std::span<const GridEdge> edges = {});

  const std::vector<BoundRect>& Bounds() const { return _bounds; }
  // The smallest rectangle around all of it.
  const BoundRect& ZoneBound() const { return _zoneBound; }
  int Layer() const { return _zoneBound.Layer; }
  int Area() const { return _area; }

  bool Contains(IntVec2 cell) const;

  // The edges, each shortened at its lower end by a padding's x and at its upper end by its y. Some may be used up.
  std::vector<GridEdge> PaddedEdges(IntVec2 paddingHor, IntVec2 paddingVert) const;

 private:
  std::vector<BoundRect> _bounds;
  std::vector<GridEdge> _edges;
  BoundRect _zoneBound;
  int _area = 0;
};

}  // namespace town::map
