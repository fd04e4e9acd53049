/*
 * Draws random points on a mesh. `TrianglesOf` joins the triangles of all mesh parts, `AreaSumsOf`
 * turns them into running totals, and `DrawPoint` picks a triangle by area and then a place in it.
 * Both tables must come from the same triangles in the same order, since one index serves both.
 * `GetRandomPoint` builds them anew on each call.
 */
#include "game/core/geometry/MeshTools.h"

#include "engine/base/Failure.h"
#include "engine/draw/Mesh.h"
#include "engine/random/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace core::MeshTools {

std::vector<Triangle> TrianglesOf(const Mesh& mesh) {
  std::vector<Triangle> triangles;
  for (auto& part : mesh.Parts()) {
    auto corner = [&](size_t index) { return part.Vertices[part.Indices[index]].Position; };
    // One or two indices left over at the end make no triangle. Adding to `i`, not subtracting
    // from the unsigned size, keeps an empty list from wrapping around.
    for (size_t i = 0; i + 2 < part.Indices.size(); i += 3)
      triangles.push_back({corner(i), corner(i + 1), corner(i + 2)});
  }
  return triangles;
}

static std::vector<float> AreasOf(const std::vector<Triangle>& triangles) {
  std::vector<float> areas;
  for (auto& [a, b, c] : triangles) areas.push_back(glm::length(glm::cross(a - b, a - c)) / 2);
  return areas;
}

std::vector<float> GetTriAreas(const Mesh& mesh) { return AreasOf(TrianglesOf(mesh)); }

std::vector<float> AreaSumsOf(const std::vector<Triangle>& triangles) {
  auto sums = AreasOf(triangles);
  std::partial_sum(sums.begin(), sums.end(), sums.begin());
  return sums;
}

Vec3 DrawPoint(const std::vector<Triangle>& triangles, const std::vector<float>& areaSums, float limit) {
  auto& random = The<Random>();
  // Areas of 4, 1 and 5 have the sums 4, 5 and 10. A draw of 0.45 becomes 4.5, and the first sum
  // not below it is 5: the second triangle.
  auto picked = std::ranges::lower_bound(areaSums, random.Float(0, 1) * areaSums.back());
  auto [a, b, c] = triangles[size_t(picked - areaSums.begin())];
  // With a limit of 0.1, the smallest share is 0.1 / (0.1 + 0.9 + 0.9), about 0.05.
  float u = random.Float(limit, 1 - limit), v = random.Float(limit, 1 - limit), w = random.Float(limit, 1 - limit);
  Vec2 share = GetNormalizedCoords(u, v, w);
  return a + (b - a) * share.x + (c - a) * share.y;
}

Vec3 GetRandomPoint(const SceneObject& object, float limit) {
  auto triangles = TrianglesOf(*object.GetComponent<MeshFilter>()->Mesh);
  if (triangles.empty()) throw ArgumentError(fmt::format("The mesh of '{}' has no triangles", object.Name()));
  auto& transform = object.GetTransform();
  Vec3 point = DrawPoint(triangles, AreaSumsOf(triangles), limit);
  return transform.Rotation() * (point * transform.LocalScale()) + transform.Position();
}

Vec2 GetNormalizedCoords(float u, float v, float w) { return Vec2(u, v) / (u + v + w); }

}  // namespace core::MeshTools
