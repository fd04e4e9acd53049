#pragma once

#include "engine/base/Runtime.h"
#include "engine/collide/BoundsTree.h"
#include "engine/collide/Collider.h"
#include "engine/scene/Layers.h"

namespace engine {

// Where a ray has met something solid.
struct RayHit {
  Ref<engine::Collider> Collider;
  Vec3 Point{0, 0, 0};
  float Distance = 0;
};

// Answers what is solid where in the scenes. What was moved, shown or hidden a moment ago already counts.
class Colliders final : public Module {
 public:
  static constexpr float Endless = std::numeric_limits<float>::infinity();

  // The nearest thing on the ray. What the ray starts in is not met.
  std::optional<RayHit> Cast(const Ray& ray, float distance = Endless, LayerMask mask = LayerMask::All());

  // Everything on the ray, nearest first: as many as there is room for in `hits`. Answers how many it has filled in.
  size_t Cast(const Ray& ray, std::span<RayHit> hits, float distance = Endless, LayerMask mask = LayerMask::All());

  // Everything that a turned box touches.
  std::vector<Ref<Collider>> InBox(Vec3 center, Vec3 size, Quat rotation, LayerMask mask = LayerMask::All());

 private:
  friend class Collider;

  void Add(Collider& collider);
  void Remove(Collider& collider);
  void BringUpToDate();

  BoundsTree _tree;
  std::vector<Collider*> _changed;
};

}  // namespace engine
