/*
 * Keeps an agent's place on the mesh together with the chain of polygons ahead of it, in Detour's
 * path corridor. Search fills the chain, NextCorner tells where to head, and MoveBy slides the
 * place along and lets the chain follow. The corner is remembered between steps, so whatever else
 * changes the place or the chain has to forget it. Place must come first, as the searches go
 * through its mesh.
 */
#include "engine/navigation/NavCorridor.h"

namespace engine {

namespace {

// Of a longer way only the beginning is gone.
constexpr int LongestWay = 1024;
constexpr float Hair = 0.001f;

Vec3 PointAt(const float* numbers) { return {numbers[0], numbers[1], numbers[2]}; }

float LevelDistance(Vec3 a, Vec3 b) { return glm::length(Vec2(a.x - b.x, a.z - b.z)); }

// Within a few degrees, on the level.
bool LeadsTo(Vec3 goal, Vec3 step) {
  // The dot product must be more than ten times the cross product, which is an angle below about
  // 5.7 degrees. A step of no length fails, as 0 is not above 0.
  return step.x * goal.x + step.z * goal.z > 10 * std::abs(step.x * goal.z - step.z * goal.x);
}

}  // namespace

NavCorridor::NavCorridor() {
  // Detour wants one to spare.
  if (!_polygons.init(LongestWay + 1)) throw std::bad_alloc();
}

void NavCorridor::Place(const NavMesh& mesh, const NavPoint& point) {
  _mesh = &mesh;
  _position = point.Position;
  _corner.reset();
  _polygons.reset(point.Polygon, &_position.x);
}

void NavCorridor::DropWay() {
  _corner.reset();
  if (IsPlaced()) _polygons.reset(_polygons.getFirstPoly(), &_position.x);
}

bool NavCorridor::Search(const NavPoint& goal) {
  std::array<dtPolyRef, LongestWay> way;
  int count = 0;
  _mesh->Query().findPath(_polygons.getFirstPoly(), goal.Polygon, &_position.x, &goal.Position.x, &_filter, way.data(),
                          &count, LongestWay);
  // If the search yields nothing, the way is just the polygon it stands on, since a corridor needs
  // at least one.
  if (count == 0) way[count++] = _polygons.getFirstPoly();
  Vec3 end = goal.Position;
  // On a partial way the goal lies outside the last polygon, so the target becomes the nearest
  // point on it.
  _mesh->Query().closestPointOnPoly(way[count - 1], &goal.Position.x, &end.x, nullptr);
  _polygons.setCorridor(&end.x, way.data(), count);
  _corner.reset();
  return way[count - 1] == goal.Polygon;
}

NavCorridor::Corner NavCorridor::NextCorner() {
  constexpr float Reached = 0.01f;
  if (_corner && LevelDistance(_corner->Position, _position) < Reached) {
    // A goal has nothing beyond it, and a link is left for Enter.
    if (!_corner->IsGoal && !_corner->IsLink) SkipTo(_corner->Polygon);
    _corner.reset();
  }
  if (!_corner) _corner = FindCorner();
  return *_corner;
}

void NavCorridor::SkipTo(uint32_t polygon) {
  std::span way(_polygons.getPath(), _polygons.getPathCount());
  std::array<dtPolyRef, LongestWay + 1> rest;
  // Copied out first, because setCorridor writes to the array that the span looks into. A polygon
  // that is not on the way leaves it as it is.
  auto end = std::copy(std::ranges::find(way, polygon), way.end(), rest.begin());
  if (end != rest.begin()) _polygons.setCorridor(_polygons.getTarget(), rest.data(), int(end - rest.begin()));
}

NavCorridor::Corner NavCorridor::FindCorner() {
  // Among them are the place itself and corners right beside it, which are then left out.
  constexpr int Sought = 4;
  Vec3 corners[Sought];
  unsigned char flags[Sought];
  dtPolyRef polygons[Sought];
  if (_polygons.findCorners(&corners[0].x, flags, polygons, Sought, &_mesh->Query(), &_filter) == 0) {
    return {.Position = _position, .IsGoal = true};
  }
  return {.Position = corners[0],
          .IsGoal = (flags[0] & DT_STRAIGHTPATH_END) != 0,
          .IsLink = (flags[0] & DT_STRAIGHTPATH_OFFMESH_CONNECTION) != 0,
          .Polygon = polygons[0]};
}

std::vector<Vec3> NavCorridor::Corners() const {
  std::vector<Vec3> corners(_polygons.getPathCount() + 2);
  int count = 0;
  _mesh->Query().findStraightPath(&_position.x, _polygons.getTarget(), _polygons.getPath(), _polygons.getPathCount(),
                                  &corners[0].x, nullptr, nullptr, &count, int(corners.size()));
  corners.resize(count);
  return corners;
}

void NavCorridor::MoveBy(Vec3 step) {
  if (step.x == 0 && step.z == 0) return;
  Vec3 wanted = _position + step;
  _polygons.movePosition(&wanted.x, &_mesh->Query(), &_filter);
  // Sliding should not take it farther from the wanted place than it was; if it does, the step is
  // tried again a hair to the side.
  if (LevelDistance(PointAt(_polygons.getPos()), wanted) > LevelDistance(_position, wanted) + Hair) {
    // Right on the edge between two polygons it has rounded to neither, and taken some wall for the nearest place.
    wanted += glm::normalize(Vec3(step.z, 0, -step.x)) * Hair;
    _polygons.movePosition(&wanted.x, &_mesh->Query(), &_filter);
  }
  Vec3 before = std::exchange(_position, PointAt(_polygons.getPos()));
  if (_corner && !LeadsTo(_corner->Position - before, _position - before)) _corner.reset();
  // That leaves the height as it was on the very edge of a polygon, where shortest ways like to run.
  Vec3 onPolygon = _position;
  _mesh->Query().closestPointOnPoly(_polygons.getFirstPoly(), &_position.x, &onPolygon.x, nullptr);
  _position.y = onPolygon.y;
}

std::optional<NavLinkPassage> NavCorridor::Enter(uint32_t link) {
  dtPolyRef passed[2];
  Vec3 start, end;
  if (!_polygons.moveOverOffmeshConnection(link, passed, &start.x, &end.x, &_mesh->Query())) return {};
  // The place jumps ahead at once; the agent itself crosses the link in its own steps.
  _position = end;
  _corner.reset();
  return NavLinkPassage{_mesh->LinkAt(link), end};
}

bool NavCorridor::HasGround() const { return _mesh->Query().isValidPolyRef(_polygons.getFirstPoly(), &_filter); }

bool NavCorridor::CutAtGap() {
  if (_polygons.isValid(LongestWay, &_mesh->Query(), &_filter)) return false;
  // The first polygon serves as the one to fall back on, so HasGround has to be true before.
  _polygons.trimInvalidPath(_polygons.getFirstPoly(), &_position.x, &_mesh->Query(), &_filter);
  _corner.reset();
  return true;
}

}  // namespace engine
