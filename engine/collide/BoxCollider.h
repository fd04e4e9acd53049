#pragma once

#include "engine/collide/ConvexCollider.h"

namespace engine {

class BoxCollider final : public ConvexCollider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees it.
  Vec3 Center() const { return _center; }
  Vec3 Size() const { return _size; }
  void SetCenter(Vec3 center);
  void SetSize(Vec3 size);

  Convex InWorld() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  Vec3 _center{0, 0, 0};
  Vec3 _size{1, 1, 1};
};

}  // namespace engine
