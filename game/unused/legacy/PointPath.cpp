/*
 * Measures along a line of points and finds ways through the roads that branch from it. Positions
 * and directions come from the points alone, while both route methods follow Branches from this
 * path onwards.
 */
#include "game/unused/legacy/PointPath.h"

#include "game/core/ext/CollectionExtensions.h"

namespace legacy {

COMPONENT(PointPath)

namespace {

Vec3 DirectionBetween(Vec3 from, Vec3 to) {
  Vec3 way = to - from;
  float length = glm::length(way);
  return length > 0.00001f ? way / length : Vec3(0);
}

}  // namespace

void PointPath::Fields(engine::Fields& f) {
  f("Points", Points);
  f("Branches", Branches);
}

float PointPath::Length() const {
  float length = 0;
  for (size_t i = 1; i < Points.size(); ++i) length += glm::distance(Points[i - 1], Points[i]);
  return length;
}

Vec3 PointPath::GetPosition(float distance) const {
  if (Points.empty()) return Vec3(0);
  for (size_t i = 1; i < Points.size(); ++i) {
    float length = glm::distance(Points[i - 1], Points[i]);
    // With points at 0, 3 and 10, a distance of 5 leaves 2 on the second stretch, so 2/7 of it. A
    // negative distance is held at the first point, and a stretch of no length isn't divided by.
    if (distance <= length) return Mix(Points[i - 1], Points[i], length > 0 ? std::max(distance / length, 0.0f) : 0);
    distance -= length;
  }
  return Points.back();
}

Vec3 PointPath::GetStartDirection() const {
  return Points.size() > 1 ? DirectionBetween(Points[0], Points[1]) : Vec3(0);
}

Vec3 PointPath::GetEndDirection() const {
  return Points.size() > 1 ? DirectionBetween(Points[Points.size() - 2], Points.back()) : Vec3(0);
}

Quat PointPath::GetStartRotation() const {
  Vec3 forward = GetStartDirection();
  return forward == Vec3(0) ? Quat(1, 0, 0, 0) : LookRotation(forward);
}

PointPath::Route PointPath::PathFind(const Ref<PointPath>& destination) {
  // Serves as both the queue and the list of paths already seen, so roads in a circle come to an
  // end. For each entry, cameFrom holds the index of the one that led to it.
  Route reached{this};
  std::vector<size_t> cameFrom{0};
  for (size_t i = 0; i < reached.size(); ++i) {
    if (reached[i] == destination) {
      Route route{destination};
      // Walks back to index 0, putting each path in front. If A leads to B and C, and C to D,
      // cameFrom is 0, 0, 0, 2, and D gives A, C, D.
      for (; i != 0; route.insert(route.begin(), reached[i])) i = cameFrom[i];
      return route;
    }
    for (auto& branch : Ref(reached[i])->Branches) {
      if (std::ranges::find(reached, branch) != reached.end()) continue;
      reached.push_back(branch);
      cameFrom.push_back(i);
    }
  }
  return {};
}

PointPath::Route PointPath::GetRandomRoute() {
  constexpr size_t Longest = 100;
  Route route{this};
  // The start counts too, so the longest route has 101 paths.
  while (!route.back()->Branches.empty() && route.size() <= Longest) {
    route.push_back(DrawOneOf(route.back()->Branches));
  }
  return route;
}

}  // namespace legacy
