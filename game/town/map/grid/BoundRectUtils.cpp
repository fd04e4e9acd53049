/*
 * Geometry on rectangles and edges of cells whose bounds are inclusive. `MergeBounds` tests each
 * pair with `IsAjacent` and lets `Join` build groups of indices, which become lists of rectangles
 * at the end. `TryGetClosestPointOnEdge` filters edges with `IsAcrossFrom` before it projects the
 * cell onto them.
 */
#include "game/town/map/grid/BoundRectUtils.h"

namespace town::map::BoundRectUtils {

namespace {

using Group = tsl::ordered_set<size_t>;

// The earlier of their groups takes in the later one.
void Join(std::vector<Group>& groups, size_t i, size_t j) {
  auto hasEither = [&](const Group& group) { return group.contains(i) || group.contains(j); };
  auto first = std::ranges::find_if(groups, hasEither);
  if (first == groups.end()) first = groups.emplace(first);
  first->insert({i, j});
  // An index is in one group at most, so no more than two groups can hold `i` or `j`, and one
  // further search finds the other. Joining 2 and 3 in {0, 2} and {1, 3} gives {0, 2, 3, 1}.
  if (auto second = std::find_if(first + 1, groups.end(), hasEither); second != groups.end()) {
    for (size_t index : *second) first->insert(index);
    groups.erase(second);
  }
}

bool IsAcrossFrom(const GridEdge& edge, IntVec2 cell) {
  // An edge of a single cell is both, so only that very cell passes. A slanted one is neither, and
  // is turned down.
  bool isHorizontal = edge.From.y == edge.To.y, isVertical = edge.From.x == edge.To.x;
  if (isHorizontal && (cell.x < edge.From.x || cell.x > edge.To.x)) return false;
  if (isVertical && (cell.y < edge.From.y || cell.y > edge.To.y)) return false;
  return isHorizontal || isVertical;
}

}  // namespace

bool IsAjacent(const BoundRect& a, const BoundRect& b) {
  if (a.Layer != b.Layer) return false;
  // Bounds are inclusive, so neighbours differ by one. The strict comparison asks for two shared
  // cells: rows 0 to 3 and 0 to 1 give 0 < 1, while rows 0 to 2 and 2 to 4 give 2 < 2 and fail.
  if (a.MaxX + 1 == b.MinX || b.MaxX + 1 == a.MinX) return std::max(a.MinY, b.MinY) < std::min(a.MaxY, b.MaxY);
  if (a.MaxY + 1 == b.MinY || b.MaxY + 1 == a.MinY) return std::max(a.MinX, b.MinX) < std::min(a.MaxX, b.MaxX);
  return false;
}

std::vector<std::vector<BoundRect>> MergeBounds(std::span<const BoundRect> bounds) {
  std::vector<Group> groups;
  for (size_t i = 0; i < bounds.size(); ++i) {
    for (size_t j = i + 1; j < bounds.size(); ++j) {
      if (IsAjacent(bounds[i], bounds[j])) Join(groups, i, j);
    }
  }
  // Runs after all pairs are joined, which is what puts the lone rectangles last.
  for (size_t i = 0; i < bounds.size(); ++i) {
    if (std::ranges::none_of(groups, [i](const Group& group) { return group.contains(i); })) groups.push_back({i});
  }

  std::vector<std::vector<BoundRect>> merged;
  for (auto& group : groups) {
    merged.emplace_back();
    for (size_t index : group) merged.back().push_back(bounds[index]);
  }
  return merged;
}

bool IsOnBoundEdge(const BoundRect& bound, IntVec2 cell, IntVec2 normal) {
  if (normal.x != 0) return normal.x > 0 ? cell.x >= bound.MaxX : cell.x <= bound.MinX;
  if (normal.y != 0) return normal.y > 0 ? cell.y >= bound.MaxY : cell.y <= bound.MinY;
  return false;
}

IntVec2 GetClosestPointOnSegment(IntVec2 from, IntVec2 to, IntVec2 cell) {
  // Not clamped to the ends: for (0, 0) to (5, 0), the cell (9, 2) gives (9, 0).
  if (from.y == to.y) return {cell.x, from.y};
  if (from.x == to.x) return {from.x, cell.y};
  throw ArgumentError(
      fmt::format("Failed to find closest point on segment [({}, {}) ({}, {})]  Segment must be horizontal or vertical",
                  from.x, from.y, to.x, to.y));
}

std::optional<IntVec2> TryGetClosestPointOnEdge(std::span<const GridEdge> edges, IntVec2 cell) {
  // Each lies in the cell's own row or column.
  auto distanceTo = [cell](IntVec2 point) { return std::abs(point.x - cell.x) + std::abs(point.y - cell.y); };
  std::optional<IntVec2> closest;
  for (auto& edge : edges) {
    // Keeps the projected point within the edge, and keeps slanted edges from throwing below.
    if (!IsAcrossFrom(edge, cell)) continue;
    IntVec2 point = GetClosestPointOnSegment(edge.From, edge.To, cell);
    if (!closest || distanceTo(point) < distanceTo(*closest)) closest = point;
  }
  return closest;
}

}  // namespace town::map::BoundRectUtils
