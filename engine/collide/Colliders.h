#pragma once

#include "engine/base/Runtime.h"
#include "engine/collide/BoundsTree.h"
#include "engine/collide/Collider.h"
#include "engine/scene/Layers.h"

namespace engine {

class ConvexCollider;

// Where a ray has met something solid.
struct RayHit {
  Ref<engine::Collider> Collider;
  Vec3 Point{0, 0, 0};
  float Distance = 0;
};

// One who keeps up with all colliders that there are.
class IColliderWatcher {
 public:
  virtual ~IColliderWatcher() = default;
  virtual void OnCame(Collider& collider) = 0;
  // It has moved, or got another shape.
  virtual void OnChanged(Collider& collider) = 0;
  virtual void OnLeft(Collider& collider) = 0;
};

// Answers what is solid where in the scenes. What was moved, shown or hidden a moment ago already counts.
class Colliders final : public Module {
 public:
  static constexpr float Endless = std::numeric_limits<float>::infinity();

  // The nearest thing on the ray. What the ray starts in is not met.
  std::optional<RayHit> Cast(const Ray& ray, float distance = Endless, LayerMask mask = LayerMask::All());

  // Everything on the ray, nearest first: as many as there is room for in `hits`. Answers how many it has filled in.
  size_t Cast(const Ray& ray, std::span<RayHit> hits, float distance = Endless, LayerMask mask = LayerMask::All());

  // The nearest thing that a ball touches on its way. What it touches at the start isn't met, nor are meshes and bands.
  std::optional<RayHit> CastBall(const Ray& ray, float radius, float distance, LayerMask mask = LayerMask::All());

  // Everything that a turned box touches.
  std::vector<Ref<Collider>> InBox(Vec3 center, Vec3 size, Quat rotation, LayerMask mask = LayerMask::All());

  // The box around whatever reaches into an area, except what belongs to this object. It goes by their boxes alone, and
  // those are a little too large, so it is a quick way to learn that there is nothing to look for.
  Bounds BoundsOfAllIn(const Bounds& area, LayerMask mask, const SceneObject& except);

  // Adds everything that a collider touches, except what belongs to the same object. The order is that in which they
  // were made, so that it is the same each time.
  void FindTouching(const ConvexCollider& collider, std::vector<Ref<Collider>>& found);
  // Whether there would be something on these layers.
  bool IsTouched(const ConvexCollider& collider, LayerMask mask);

  // There is room for one, who first hears of all that are there.
  void SetWatcher(IColliderWatcher* watcher);
  // Tells the watcher what has changed until now.
  void BringUpToDate();

 private:
  friend class Collider;

  void Add(Collider& collider);
  void Remove(Collider& collider);

  BoundsTree _tree;
  IColliderWatcher* _watcher = nullptr;
  std::vector<Collider*> _changed;
};

}  // namespace engine
