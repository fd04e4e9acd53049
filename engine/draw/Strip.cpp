#include "engine/draw/Strip.h"

namespace engine {

namespace {

constexpr float SamePlace = 1e-5f;
// The cosine of half the turn from which on a corner is cut off instead of coming to a point.
constexpr float SharpestBend = 0.5f;

// The direction between two points; zero when they are the same.
Vec3 Between(Vec3 from, Vec3 to) {
  float distance = glm::distance(from, to);
  return distance < SamePlace ? Vec3(0) : (to - from) / distance;
}

}  // namespace

void Strip::AddTo(Geometry& geometry, Vec3 towardsViewer) const {
  float length = 0;
  for (size_t i = 1; i < Points.size(); ++i) length += glm::distance(Points[i - 1], Points[i]);
  if (length < SamePlace) return;

  int first = int(geometry.Vertices.size());
  float done = 0;
  // The two edges of the band where it runs in some direction. They are farther apart by `spread` in a bend, for the
  // arms to keep their width.
  auto addEdges = [&](Vec3 point, Vec3 along, float spread) {
    float place = done / length;
    Vec3 across = Between(Vec3(0), glm::cross(along, towardsViewer));
    Vec3 half = across * (glm::mix(StartWidth, EndWidth, place) / 2 * spread);
    ByteColor tint = ToBytes(Colors.At(place));
    geometry.Vertices.push_back({.Position = point - half, .Tint = tint, .Uv0 = {place, 0, 0, 0}});
    geometry.Vertices.push_back({.Position = point + half, .Tint = tint, .Uv0 = {place, 1, 0, 0}});
  };

  Vec3 arriving(0);
  for (size_t i = 0; i + 1 < Points.size(); ++i) {
    Vec3 leaving = Between(Points[i], Points[i + 1]);
    if (leaving == Vec3(0)) continue;
    Vec3 between = arriving + leaving;
    float bend = glm::dot(between, leaving) / std::max(glm::length(between), SamePlace);
    if (arriving != Vec3(0) && bend < SharpestBend) {
      addEdges(Points[i], arriving, 1);
      addEdges(Points[i], leaving, 1);
    } else {
      addEdges(Points[i], between, 1 / bend);
    }
    done += glm::distance(Points[i], Points[i + 1]);
    arriving = leaving;
  }
  addEdges(Points.back(), arriving, 1);

  for (int i = first; i + 3 < int(geometry.Vertices.size()); i += 2) {
    geometry.AddTriangle(i, i + 1, i + 3);
    geometry.AddTriangle(i + 3, i + 2, i);
  }
}

}  // namespace engine
