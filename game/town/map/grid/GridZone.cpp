/*
 * Builds a zone from its rectangles and answers whether a cell is in it. The constructor works out
 * the outer bound, the area and the zone's own edges once, and the later queries only read them.
 */
#include "game/town/map/grid/GridZone.h"

namespace town::map {

GridZone::GridZone(std::vector<BoundRect> bounds, std::span<const GridEdge> edges)
    : _bounds(std::move(bounds)), _zoneBound(_bounds.at(0)) {
  // The bound starts as the first rectangle, whose layer it keeps, and grows: x from 0 to 3 and
  // from 2 to 5 give 0 to 5.
  for (auto& bound : _bounds) {
    _zoneBound.MinX = std::min(_zoneBound.MinX, bound.MinX);
    _zoneBound.MinY = std::min(_zoneBound.MinY, bound.MinY);
    _zoneBound.MaxX = std::max(_zoneBound.MaxX, bound.MaxX);
    _zoneBound.MaxY = std::max(_zoneBound.MaxY, bound.MaxY);
    _area += bound.Size().x * bound.Size().y;
  }
  for (auto& edge : edges) {
    if (Contains(edge.From) && Contains(edge.To)) _edges.push_back(edge);
  }
}

bool GridZone::Contains(IntVec2 cell) const {
  return std::ranges::any_of(_bounds, [cell](auto& bound) { return BoundRectUtils::Contains(bound, cell); });
}

std::vector<GridEdge> GridZone::PaddedEdges(IntVec2 paddingHor, IntVec2 paddingVert) const {
  std::vector<GridEdge> padded;
  for (GridEdge edge : _edges) {
    // A horizontal edge from x 2 to 8 with a padding of {1, 2} becomes 3 to 6. With {3, 3} it
    // shrinks to the point 5 and stays; with {4, 3} it is dropped.
    auto [axis, padding] = edge.IsHorizontal() ? std::pair(0, paddingHor) : std::pair(1, paddingVert);
    edge.From[axis] += padding.x;
    edge.To[axis] -= padding.y;
    if (edge.From[axis] <= edge.To[axis]) padded.push_back(edge);
  }
  return padded;
}

}  // namespace town::map
