#pragma once

#include "game/town/map/grid/Grid.h"
#include "game/town/map/tiles/paths/Path.h"
#include "game/town/map/tiles/paths/PathsConfig.h"

namespace town::map {

// Plans the paths of a zone: those to its decors, and free ones, which come in over an edge, turn now and then, and end
// at the border or on another path.
class ZonePaths {
 public:
  static std::vector<Path> Plan(const PathsConfig& config, const GridZone& zone, const std::vector<PlacedItem>& items);

 private:
  // The nearest place where a segment meets one of the paths.
  struct Meeting {
    PathIntersection Intersection;
    Path* Met;
  };

  ZonePaths(const PathsConfig& config, const GridZone& zone);

  void AddItemPaths(const std::vector<PlacedItem>& items);
  void AddFreePaths();
  // Whether it came to be a path of its own.
  bool TryAddFreePath(IntVec2 start, IntVec2 inwards, int segmentsCount);
  void TryJoin(std::vector<PathSegment> segments, const Meeting& meeting);

  int DistanceToBound(IntVec2 cell, IntVec2 step) const;
  IntVec2 DrawTurn(IntVec2 step) const;
  bool HasRoomFor(PathSegment segment) const;
  std::optional<Meeting> FindMeeting(PathSegment segment);
  void MarkEnds(const Path& path) { _endPoints.insert({path.Start(), path.End()}); }

  const PathsConfig& _config;
  const GridZone& _zone;
  std::vector<GridEdge> _edges;
  std::vector<Path> _paths;
  CellSet _endPoints;
};

}  // namespace town::map
