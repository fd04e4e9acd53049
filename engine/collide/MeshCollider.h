#pragma once

#include "engine/collide/BoundsTree.h"
#include "engine/collide/Collider.h"

namespace engine {

// Any surface made of triangles, which are solid from both sides.
class MeshCollider final : public Collider {
 public:
  using Triangle = std::array<Vec3, 3>;

  void SetTriangles(std::vector<Triangle> triangles);

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;

 private:
  std::vector<Triangle> _triangles;
  Bounds _bounds;
  std::unique_ptr<BoundsTree> _tree;
};

}  // namespace engine
