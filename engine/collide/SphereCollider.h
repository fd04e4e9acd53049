#pragma once

#include "engine/collide/ConvexCollider.h"

namespace engine {

// It stays round: of an uneven scale the greatest part counts.
class SphereCollider final : public ConvexCollider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees it.
  Vec3 Center() const { return _center; }
  float Radius() const { return _radius; }
  void SetRadius(float radius);

  Convex InWorld() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  float RadiusAt(Vec3 scale) const;

  Vec3 _center{0, 0, 0};
  float _radius = 0.5f;
};

}  // namespace engine
