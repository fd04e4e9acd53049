#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace match3 {

// A region of the scene, told by its corners as its object sees them. Its edge belongs to it.
class BaseBounds : public Component {
 public:
  void Fields(engine::Fields& f) override;

  virtual bool ContainsPointInBounds(Vec3 worldPosition) const = 0;
  virtual std::vector<Vec3> LocalPoints() const = 0;

  std::vector<Vec3> GetWorldPoints() const;
  // Only the other's corners count.
  bool ContainsAnyPointInBounds(const BaseBounds& other) const;

  Vec3 Center{0, 0, 0};

 protected:
  // Along each of the region's own axes.
  Vec3 DistanceFromCenter(Vec3 worldPosition) const { return glm::abs(GetTransform().ToLocal(worldPosition) - Center); }
};

class BoxBounds final : public BaseBounds {
 public:
  void Fields(engine::Fields& f) override;
  bool ContainsPointInBounds(Vec3 worldPosition) const override;
  std::vector<Vec3> LocalPoints() const override;

  // From the centre to the sides.
  Vec3 Size{0, 0, 0};
};

// Has no depth: whatever lies before or behind it is inside.
class RectBounds final : public BaseBounds {
 public:
  void Fields(engine::Fields& f) override;
  bool ContainsPointInBounds(Vec3 worldPosition) const override;
  std::vector<Vec3> LocalPoints() const override;

  Vec2 Size{0, 0};
};

// The regions on and below an object, as they were when they were first asked for.
class BoundsGroup final : public Component {
 public:
  const std::vector<Ref<BaseBounds>>& Bounds();

 private:
  void Collect(const Transform& place);

  std::optional<std::vector<Ref<BaseBounds>>> _bounds;
};

}  // namespace match3
