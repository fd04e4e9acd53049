#pragma once

#include "engine/math/Vector.h"

namespace engine {
class Mesh;
class SceneObject;
}  // namespace engine

namespace core::MeshTools {

using Triangle = std::array<Vec3, 3>;

// All in the space of the mesh.
std::vector<Triangle> TrianglesOf(const Mesh& mesh);
std::vector<float> GetTriAreas(const Mesh& mesh);
// For each triangle, its area and that of all before it.
std::vector<float> AreaSumsOf(const std::vector<Triangle>& triangles);
// As `GetRandomPoint`, for those who keep the tables.
Vec3 DrawPoint(const std::vector<Triangle>& triangles, const std::vector<float>& areaSums, float limit);

// A random point on the object's mesh, in the world. Larger triangles are met more often. A `limit` above 0 keeps it
// away from the edges of its triangle.
Vec3 GetRandomPoint(const SceneObject& object, float limit);

// Three shares as parts of their sum; the first two say it all.
Vec2 GetNormalizedCoords(float u, float v, float w);

}  // namespace core::MeshTools
