#pragma once

#include "game/core/ext/Vector2IntUtils.h"
#include "game/town/map/tiles/paths/PathNode.h"

namespace town::map {

using PathSegment = Vector2IntUtils::Segment;

// Where a segment meets a path, and whether it may join it there.
struct PathIntersection {
  IntVec2 Coord{};
  bool IsValid = false;
};

// A way through a zone in straight segments, with the ways that end on it.
class Path {
 public:
  // At least one segment, each in a row or a column.
  explicit Path(std::vector<PathSegment> segments, bool separateSegments = false)
      : _segments(std::move(segments)), _separateSegments(separateSegments) {}

  IntVec2 Start() const { return _segments.front().From; }
  IntVec2 End() const { return _segments.back().To; }
  const std::vector<Path>& ChildPaths() const { return _subPaths; }

  // Its own cells, then those of the paths that join it. A corner comes twice, last as the start of the later segment.
  void ForEachCoord(const std::function<void(const PathNode&)>& visit) const;
  // The cells in which others join it; the previous direction is theirs.
  void ForEachIntersection(const std::function<void(const PathNode&)>& visit) const;

  // One may join only in the midst of a segment, and not where a joined path is in the way.
  std::optional<PathIntersection> TryGetIntersection(PathSegment segment) const;
  bool HasAjacentParallelSegments(PathSegment segment, int minDistance) const;

  bool HasIntersectionAt(IntVec2 cell) const;
  // The other path ends on this one.
  void AddIntersection(Path joining) { _subPaths.push_back(std::move(joining)); }

 private:
  std::vector<PathSegment> _segments;
  bool _separateSegments;
  std::vector<Path> _subPaths;
};

}  // namespace town::map
