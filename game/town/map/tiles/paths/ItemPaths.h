#pragma once

#include "game/town/map/grid/Grid.h"
#include "game/town/map/tiles/paths/Path.h"

namespace town::map {

// The ways to the decors of a zone: from each a spur to the nearest edge, and a link to the decor before it. None of
// them crosses another.
class ItemPaths {
 public:
  // There is at least one edge.
  ItemPaths(const std::vector<GridEdge>& edges, std::vector<PlacedItem> items);

  const std::vector<PathSegment>& Spurs() const { return _spurs; }
  const std::vector<PathSegment>& Links() const { return _links; }
  // The cells on the edges that are spoken for.
  const CellSet& EndPoints() const { return _endPoints; }

 private:
  void Link(IntVec2 from, IntVec2 to);
  bool CanPlace(PathSegment segment) const;

  std::vector<PathSegment> _spurs, _links;
  CellSet _endPoints;
};

}  // namespace town::map
