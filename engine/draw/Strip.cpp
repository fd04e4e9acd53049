#include "engine/draw/Strip.h"

namespace engine {

namespace {

constexpr float SamePlace = 1e-5f;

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

  float done = 0;
  int first = int(geometry.Vertices.size());
  Vec3 arriving(0);
  for (size_t i = 0; i < Points.size(); ++i) {
    if (i > 0) done += glm::distance(Points[i - 1], Points[i]);
    Vec3 leaving(0);
    for (size_t next = i + 1; next < Points.size() && leaving == Vec3(0); ++next)
      leaving = Between(Points[i], Points[next]);
    Vec3 along = arriving + leaving;
    if (glm::length(along) < SamePlace) along = arriving;
    if (leaving != Vec3(0)) arriving = leaving;

    float place = done / length;
    Vec3 across = glm::cross(glm::normalize(along), towardsViewer);
    across = glm::length(across) < SamePlace ? Vec3(0) : glm::normalize(across);
    // A bend must be wider than its arms for these to keep their width; a sharp one is cut off.
    float bend = leaving == Vec3(0) ? 1 : std::max(0.5f, glm::dot(glm::normalize(along), leaving));
    Vec3 half = across * (glm::mix(StartWidth, EndWidth, place) / 2 / bend);
    ByteColor tint = ToBytes(Colors.At(place));
    geometry.Vertices.push_back({.Position = Points[i] - half, .Tint = tint, .Uv0 = {place, 0, 0, 0}});
    geometry.Vertices.push_back({.Position = Points[i] + half, .Tint = tint, .Uv0 = {place, 1, 0, 0}});
  }
  for (int i = first; i + 3 < int(geometry.Vertices.size()); i += 2) {
    geometry.AddTriangle(i, i + 1, i + 3);
    geometry.AddTriangle(i + 3, i + 2, i);
  }
}

}  // namespace engine
