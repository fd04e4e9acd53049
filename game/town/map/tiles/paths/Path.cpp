/*
 * Walks a path together with those that join it, and answers where a new segment would meet it or
 * run close beside it. The joined paths form a tree: ForEachCoord and TryGetIntersection go all
 * the way down, while the other queries stay with the path's own segments or the paths that join
 * it directly.
 */
#include "game/town/map/tiles/paths/Path.h"

#include "engine/base/Failure.h"

namespace town::map {

namespace {

IntVec2 StepAlong(PathSegment segment) {
  auto [from, to] = segment;
  auto step = Vector2IntUtils::TryGetGridDirection(from, to);
  if (!step) throw ArgumentError(fmt::format("Invalid coords: ({}, {}), ({}, {})", from.x, from.y, to.x, to.y));
  return *step;
}

PathDirection DirectionOf(PathSegment segment) {
  IntVec2 step = StepAlong(segment);
  if (step.x != 0) return step.x < 0 ? PathDirection::Left : PathDirection::Right;
  return step.y < 0 ? PathDirection::Down : PathDirection::Up;
}

}  // namespace

void Path::ForEachCoord(const std::function<void(const PathNode&)>& visit) const {
  auto previous = PathDirection::None;
  for (auto& segment : _segments) {
    PathDirection current = DirectionOf(segment);
    // Ends one step past To, so that To is visited as well. The exchange lets only the first cell
    // carry the former direction: after a segment to the right, one going up gives Up after Right,
    // then Up after Up.
    for (IntVec2 cell = segment.From, step = StepAlong(segment); cell != segment.To + step; cell += step)
      visit({cell, current, std::exchange(previous, current), _separateSegments});
  }
  for (auto& joined : _subPaths) joined.ForEachCoord(visit);
}

void Path::ForEachIntersection(const std::function<void(const PathNode&)>& visit) const {
  for (auto& joined : _subPaths) {
    PathDirection arriving = DirectionOf(joined._segments.back());
    // The first direction stands only for the axis of this path, taken as square to the arriving
    // one; it doesn't tell which way this path runs.
    visit({joined.End(), IsSideways(arriving) ? PathDirection::Up : PathDirection::Right, arriving,
           joined._separateSegments});
  }
}

std::optional<PathIntersection> Path::TryGetIntersection(PathSegment segment) const {
  for (auto& joined : _subPaths) {
    // Whatever the deeper call found, a meeting on a joined path is not valid for this one.
    if (auto met = joined.TryGetIntersection(segment)) return PathIntersection{met->Coord, false};
  }
  for (auto& own : _segments) {
    if (auto cell = Vector2IntUtils::TryGetIntersection(own, segment))
      return PathIntersection{*cell, *cell != own.From && *cell != own.To};
  }
  return {};
}

bool Path::HasAjacentParallelSegments(PathSegment segment, int minDistance) const {
  auto isNear = [most = std::max(minDistance, 1)](int distance) { return distance >= 1 && distance <= most; };
  return std::ranges::any_of(_segments, [&](const PathSegment& own) {
    if (!Vector2IntUtils::IsParallel(own, segment)) return false;
    // Only the side on which the segment lies gives a positive distance: with the own one in row 2
    // and the other in row 4, above.y is 2 and below.y is -2.
    IntVec2 above = glm::max(segment.From, segment.To) - glm::max(own.From, own.To);
    IntVec2 below = glm::min(own.From, own.To) - glm::min(segment.From, segment.To);
    bool isHorizontal = own.From.y == own.To.y;
    return (isHorizontal && (isNear(above.y) || isNear(below.y))) || isNear(above.x) || isNear(below.x);
  });
}

bool Path::HasIntersectionAt(IntVec2 cell) const {
  return std::ranges::any_of(_subPaths, [cell](const Path& joined) { return joined.End() == cell; });
}

}  // namespace town::map
