/*
 * The constructor lays out all segments, and the getters hand them out. Items are taken by their
 * distance from a random end of a random edge. Each new segment is tested against those already
 * placed, so earlier ones have precedence and one that doesn't fit is left out.
 */
#include "game/town/map/tiles/paths/ItemPaths.h"

#include "game/town/map/tiles/model/Draw.h"

namespace town::map {

namespace {

// A 3x2 item at (4, 4) gives (4, 4) + (4, 3) / 2 = (6, 5). For a single cell the same sum would
// end outside it.
IntVec2 CentreOf(const PlacedItem& placed) {
  return placed.Item.IsUnitSize() ? placed.Coord : placed.Coord + (placed.Item.Size() + 1) / 2;
}

void AddUnlessPoint(std::vector<PathSegment>& segments, PathSegment segment) {
  if (segment.From != segment.To) segments.push_back(segment);
}

}  // namespace

ItemPaths::ItemPaths(const std::vector<GridEdge>& edges, std::vector<PlacedItem> items) {
  const GridEdge& edge = DrawOneOf(edges);
  IntVec2 reference = DrawBetween(0, 1) == 0 ? edge.To : edge.From;
  std::ranges::sort(items, {}, [reference](const PlacedItem& placed) {
    IntVec2 away = placed.Coord - reference;
    return std::pair(away.x * away.x + away.y * away.y, placed.Item.Value());
  });

  std::optional<IntVec2> previous;
  for (auto& item : items) {
    IntVec2 centre = CentreOf(item);
    if (auto closest = BoundRectUtils::TryGetClosestPointOnEdge(edges, centre)) {
      // The edge cell is claimed only after the spur has passed the test; a cell claimed before
      // means no second spur.
      if (CanPlace({*closest, centre}) && _endPoints.insert(*closest).second)
        AddUnlessPoint(_spurs, {*closest, centre});
      if (previous) Link(*previous, centre);
    }
    previous = centre;
  }
}

void ItemPaths::Link(IntVec2 from, IntVec2 to) {
  if ((from.x == to.x || from.y == to.y) && CanPlace({from, to})) return AddUnlessPoint(_links, {from, to});
  // From (1, 1) to (4, 3) the way goes by (1, 3) or else by (4, 1); if neither is free, there is
  // no link.
  for (IntVec2 corner : {IntVec2(from.x, to.y), IntVec2(to.x, from.y)}) {
    if (!CanPlace({from, corner}) || !CanPlace({corner, to})) continue;
    AddUnlessPoint(_links, {from, corner});
    AddUnlessPoint(_links, {corner, to});
    return;
  }
}

bool ItemPaths::CanPlace(PathSegment segment) const {
  auto leavesRoom = [&](const PathSegment& placed) {
    auto cell = Vector2IntUtils::TryGetIntersection(placed, segment);
    return !cell || ((*cell == segment.From || *cell == segment.To) && !Vector2IntUtils::IsParallel(placed, segment));
  };
  return std::ranges::all_of(_spurs, leavesRoom) && std::ranges::all_of(_links, leavesRoom);
}

}  // namespace town::map
