#pragma once

#include "engine/collide/Collider.h"

namespace engine {

// It stays round: of an uneven scale the greatest part counts.
class SphereCollider final : public Collider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees it.
  Vec3 Center() const { return _center; }
  float Radius() const { return _radius; }
  void SetCenter(Vec3 center);
  void SetRadius(float radius);

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;

 private:
  Vec3 WorldCenter() const;
  float WorldRadius() const;

  Vec3 _center{0, 0, 0};
  float _radius = 0.5f;
};

}  // namespace engine
