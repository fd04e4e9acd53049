#pragma once

#include "engine/math/Bounds.h"
#include "engine/math/Ray.h"
#include "engine/scene/Transform.h"

struct btDbvtNode;

namespace engine {

struct Convex;

// Makes a scene object solid for rays and overlap tests, as long as it is enabled and the object active. See
// `Colliders` for the questions one can ask.
class Collider : public Component, private IFollower {
 public:
  // The upright box around it in the world.
  virtual Bounds WorldBounds() const = 0;

  // How far along the ray it is met from outside; nothing when it isn't.
  virtual std::optional<float> DistanceAlong(const Ray& ray) const = 0;
  virtual bool Overlaps(const Convex& solid) const = 0;

  void OnEnable() override;
  void OnDisable() override;
  void OnFieldsSet() override { MarkChanged(); }

 protected:
  // To be called when the shape has changed.
  void MarkChanged();

 private:
  friend class Colliders;

  void OnMoved() override { MarkChanged(); }

  btDbvtNode* _leaf = nullptr;
  bool _hasChanged = false;
};

}  // namespace engine
