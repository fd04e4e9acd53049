/*
 * Plans the paths of one zone as segments and lays no tiles. Plan takes the paths to the decors
 * first, so that free ones can keep away from them or join them. A free path grows segment by
 * segment from a padded edge, and is dropped if it comes too near to another or retraces itself.
 * Where it meets a path it ends there as that one's child, or is given up. The end points of all
 * paths are remembered, so that no free path starts on one.
 */
#include "game/town/map/tiles/paths/ZonePaths.h"

#include "game/town/map/tiles/model/Draw.h"
#include "game/town/map/tiles/paths/ItemPaths.h"

namespace town::map {

namespace {

// The steps from end to end, one fewer than the cells: 4 from (2, 0) to (2, 4).
int LengthOf(PathSegment segment) {
  IntVec2 span = glm::abs(segment.To - segment.From);
  return span.x + span.y;
}

// Whether a segment runs along an earlier one of its own path.
bool Retraces(const std::vector<PathSegment>& earlier, PathSegment segment) {
  // The bounds are strict, since a segment begins on the cell where the one before it ended, and
  // that isn't retracing.
  return std::ranges::any_of(earlier, [&](const PathSegment& own) {
    auto cell = Vector2IntUtils::TryGetIntersection(own, segment);
    int axis = own.From.y == own.To.y ? 0 : 1;
    return cell && Vector2IntUtils::IsParallel(own, segment) && own.From[axis] < (*cell)[axis] &&
           (*cell)[axis] < own.To[axis];
  });
}

}  // namespace

std::vector<Path> ZonePaths::Plan(const PathsConfig& config, const GridZone& zone,
                                  const std::vector<PlacedItem>& items) {
  ZonePaths plan(config, zone);
  if (plan._edges.empty()) return {};
  if (!items.empty()) plan.AddItemPaths(items);
  if (zone.Area() >= config.MinZoneArea) plan.AddFreePaths();
  return std::move(plan._paths);
}

ZonePaths::ZonePaths(const PathsConfig& config, const GridZone& zone)
    : _config(config), _zone(zone), _edges(zone.PaddedEdges(config.PaddingLeftRight, config.PaddingBottomTop)) {}

void ZonePaths::AddItemPaths(const std::vector<PlacedItem>& items) {
  ItemPaths ways(_edges, items);
  // This replaces the set, so it has to come before any end is marked.
  _endPoints = ways.EndPoints();
  if (!ways.Spurs().empty()) _paths.emplace_back(ways.Spurs(), true);
  if (!ways.Links().empty()) MarkEnds(_paths.emplace_back(ways.Links()));
}

void ZonePaths::AddFreePaths() {
  int wanted = DrawBetween(_config.PathsMin, _config.PathsMax);
  // With PathsMax 3 and 3 further attempts there are 12 tries, and each path to the decors takes
  // one off. A start that is taken, a failure and a join use up a try without adding to the count.
  int attempts = _config.PathsMax * (_config.PathGenerationAttempts + 1);
  int count = int(_paths.size());
  for (int attempt = count; attempt < attempts && count < wanted; ++attempt) {
    const GridEdge& edge = DrawOneOf(_edges);
    IntVec2 start = edge.From;
    int axis = edge.IsHorizontal() ? 0 : 1;
    start[axis] = DrawBetween(edge.From[axis], edge.To[axis]);
    if (_endPoints.contains(start)) continue;
    if (TryAddFreePath(start, edge.Normal, DrawBetween(_config.MinSegments, _config.MaxSegments))) ++count;
  }
}

bool ZonePaths::TryAddFreePath(IntVec2 start, IntVec2 inwards, int segmentsCount) {
  std::vector<PathSegment> segments;
  IntVec2 current = start, step = inwards;
  int total = 0;
  for (int i = 0; i < segmentsCount; ++i) {
    int length = DistanceToBound(current, step);
    // The last segment runs on to the border. With three, the first two go straight inwards and
    // the third turns off and crosses to the side.
    if (i < segmentsCount - 1)
      length = std::min(length, DrawBetween(_config.SegmentMinLength, _config.SegmentMaxLength));
    PathSegment segment{current, current + step * length};
    if (!HasRoomFor(segment) || Retraces(segments, segment)) return false;
    segments.push_back(segment);
    if (auto meeting = FindMeeting(segment)) {
      // A joined path isn't held to MinLength, and it isn't counted as one of those wanted.
      TryJoin(std::move(segments), *meeting);
      return false;
    }
    total += length;
    current = segment.To;
    if (BoundRectUtils::IsOnBoundEdge(_zone.ZoneBound(), current, step)) break;
    // It gets well into the zone before its first turn, and goes on inwards after that one.
    step = i == 0 || i == 2 ? inwards : DrawTurn(step);
  }
  if (segments.empty() || total < _config.MinLength) return false;
  MarkEnds(_paths.emplace_back(std::move(segments)));
  return true;
}

void ZonePaths::TryJoin(std::vector<PathSegment> segments, const Meeting& meeting) {
  auto [cell, isValid] = meeting.Intersection;
  // Met points into _paths, so nothing may be added to that vector between FindMeeting and here.
  Path& met = *meeting.Met;
  bool isFull = std::ssize(met.ChildPaths()) >= _config.MaxIntersectionsPerPath;
  if (!isValid || isFull || met.HasIntersectionAt(cell) || !_zone.Contains(cell)) return;
  segments.back().To = cell;
  met.AddIntersection(Path(std::move(segments)));
  MarkEnds(met);
  MarkEnds(met.ChildPaths().back());
}

int ZonePaths::DistanceToBound(IntVec2 cell, IntVec2 step) const {
  // Only a step of one cell along one axis has a distance here. From (4, 0) upwards in a bound
  // that ends at row 13 it is 13.
  if (LengthOf({{}, step}) != 1) throw ArgumentError(fmt::format("Invalid direction ({}, {})", step.x, step.y));
  auto& bound = _zone.ZoneBound();
  if (step.x != 0) return std::abs((step.x > 0 ? bound.MaxX : bound.MinX) - cell.x);
  return std::abs((step.y > 0 ? bound.MaxY : bound.MinY) - cell.y);
}

IntVec2 ZonePaths::DrawTurn(IntVec2 step) const {
  // Swapping the parts turns by a right angle: (0, 1) becomes (1, 0) or (-1, 0).
  IntVec2 turn = IntVec2(step.y, step.x) * (DrawBetween(0, 1) == 1 ? 1 : -1);
  return The<Random>().Float(0, 1) <= _config.PathWindiness ? -turn : turn;
}

bool ZonePaths::HasRoomFor(PathSegment segment) const {
  auto isTooNear = [&](const Path& path) {
    return path.HasAjacentParallelSegments(segment, _config.ParallelSegmentsDist);
  };
  // The near end is the start or the end of a segment checked before. Cells between that lie
  // outside the zone are passed over when the path is laid.
  return _zone.Contains(segment.To) && std::ranges::none_of(_paths, isTooNear);
}

std::optional<ZonePaths::Meeting> ZonePaths::FindMeeting(PathSegment segment) {
  auto distanceTo = [&](const PathIntersection& intersection) { return LengthOf({segment.From, intersection.Coord}); };
  std::optional<Meeting> nearest;
  for (auto& path : _paths) {
    auto intersection = path.TryGetIntersection(segment);
    // A meeting that isn't valid counts as well. Otherwise a segment would run across the nearer
    // path to join one behind it.
    if (intersection && (!nearest || distanceTo(*intersection) < distanceTo(nearest->Intersection)))
      nearest = {*intersection, &path};
  }
  return nearest;
}

}  // namespace town::map
