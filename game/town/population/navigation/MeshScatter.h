#pragma once

#include "engine/scene/Transform.h"
#include "game/core/geometry/MeshTools.h"

namespace town::population {

// Draws random points on the mesh of an object. Larger triangles are met more often, and their middles more than their
// edges.
class MeshScatter final : public Object {
 public:
  // It must have a `MeshFilter`.
  explicit MeshScatter(const Ref<SceneObject>& object);

  // In the mesh's own units, before the object's scale.
  float Area() const { return _areaSums.empty() ? 0 : _areaSums.back(); }
  // Where the object is now; its origin if the mesh is empty, and the world's once it is destroyed.
  Vec3 GetRandomPoint() const;

 private:
  Ref<Transform> _transform;
  std::vector<core::MeshTools::Triangle> _triangles;
  std::vector<float> _areaSums;
};

}  // namespace town::population
