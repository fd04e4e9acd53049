#pragma once

#include "engine/collide/Collider.h"

namespace engine {

class BoxCollider final : public Collider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees it.
  Vec3 Center() const { return _center; }
  Vec3 Size() const { return _size; }
  void SetCenter(Vec3 center);
  void SetSize(Vec3 size);

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;

 private:
  Vec3 _center{0, 0, 0};
  Vec3 _size{1, 1, 1};
};

}  // namespace engine
