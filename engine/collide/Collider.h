#pragma once

#include "engine/math/Bounds.h"
#include "engine/math/Ray.h"
#include "engine/scene/Transform.h"

class btCollisionShape;
struct btDbvtNode;

namespace engine {

struct Convex;

// One of the shapes that make a collider solid for bodies, and where it is, seen from the collider's object.
struct SolidShape {
  std::unique_ptr<btCollisionShape> Shape;
  Vec3 Center{0, 0, 0};
  Quat Rotation{1, 0, 0, 0};
};

// Makes a scene object solid for rays and overlap tests, as long as it is enabled and the object active. See
// `Colliders` for the questions one can ask, and `Body` and `Trigger` (engine/physics) for what bumps and notices.
class Collider : public Component, private IFollower {
 public:
  // The upright box around it in the world.
  virtual Bounds WorldBounds() const = 0;

  // How far along the ray it is met from outside; nothing when it isn't.
  virtual std::optional<float> DistanceAlong(const Ray& ray) const = 0;
  virtual bool Overlaps(const Convex& solid) const = 0;

  // What it is made of when its object has this scale.
  virtual std::vector<SolidShape> MakeShapes(Vec3 scale) const = 0;
  // Grows with every change of the shape itself.
  uint32_t ShapeVersion() const { return _shapeVersion; }

  void OnEnable() override;
  void OnDisable() override;
  void OnFieldsSet() override { MarkChanged(); }

 protected:
  // To be called when the shape has changed.
  void MarkChanged();

 private:
  friend class Colliders;

  void OnMoved() override;

  btDbvtNode* _leaf = nullptr;
  uint32_t _shapeVersion = 0;
  bool _hasChanged = false;
};

}  // namespace engine
