#pragma once

#include "engine/collide/Collider.h"
#include "engine/collide/Convex.h"

namespace engine {

// A collider without dents, which is all told by a few points and a radius.
class ConvexCollider : public Collider {
 public:
  virtual Convex InWorld() const = 0;

  Bounds WorldBounds() const override { return InWorld().Bounds(); }
  std::optional<float> DistanceAlong(const Ray& ray) const override { return engine::DistanceAlong(ray, InWorld()); }
  // How far a ball that rolls along the ray gets before it touches it; nothing when it doesn't, or does so already.
  virtual std::optional<float> DistanceOfBall(const Ray& ray, float radius) const;
  bool Overlaps(const Convex& solid) const override { return Overlap(solid, InWorld()); }
};

}  // namespace engine
