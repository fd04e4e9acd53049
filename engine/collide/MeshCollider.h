#pragma once

#include "engine/collide/BoundsTree.h"
#include "engine/collide/Collider.h"

namespace engine {

class Mesh;

// Has the shape of a mesh, whose triangles are solid from both sides. Without one of its own, it takes the mesh that
// the object's `MeshFilter` has when it is first enabled. A body that moves by itself needs a `HullCollider` instead.
class MeshCollider final : public Collider {
 public:
  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { SetMesh(_mesh); }
  void OnEnable() override;

  void SetMesh(Ref<Mesh> mesh);

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  using Triangle = std::array<Vec3, 3>;

  Ref<Mesh> _mesh;
  std::vector<Triangle> _triangles;
  std::unique_ptr<BoundsTree> _tree;
};

}  // namespace engine
