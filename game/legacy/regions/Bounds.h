#pragma once

#include "engine/math/Bounds.h"
#include "engine/scene/Transform.h"

namespace legacy {

// An area of the map that is placed, turned and scaled with its object.
class BaseBounds : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // What lies on its edge is in it.
  bool ContainsPointInBounds(Vec3 position) const { return Area().Contains(GetTransform().ToLocal(position)); }
  // Whether a corner of the other area is in this one.
  bool ContainsAnyPointInBounds(const BaseBounds& other) const;

  // The corners in the world, as of when it last moved: to be turned or scaled alone doesn't count. None before it has
  // been enabled.
  const std::vector<Vec3>& GetWorldPoints() const;

 protected:
  // As the object sees it.
  virtual engine::Bounds Area() const = 0;
  virtual std::vector<Vec3> LocalPoints() const = 0;

  Vec3 _center{0, 0, 0};

 private:
  void RecalculateWorldPoints() const;

  std::vector<Vec3> _localPoints;
  mutable std::vector<Vec3> _worldPoints;
  mutable Vec3 _lastWorldPosition{0, 0, 0};
};

class BoxBounds final : public BaseBounds {
 public:
  void Fields(engine::Fields& f) override;

 private:
  engine::Bounds Area() const override { return {_center - _size, _center + _size}; }
  std::vector<Vec3> LocalPoints() const override;

  // From the middle to each side.
  Vec3 _size{0, 0, 0};
};

// It lies in the plane of the object's x and y, and reaches to any distance before and behind that.
class RectBounds final : public BaseBounds {
 public:
  void Fields(engine::Fields& f) override;

 private:
  engine::Bounds Area() const override;
  std::vector<Vec3> LocalPoints() const override;

  // From the middle to each side.
  Vec2 _size{0, 0};
};

// All areas of an object and of what is below it.
class BoundsGroup final : public Component {
 public:
  const std::vector<Ref<BaseBounds>>& Bounds();

 private:
  std::optional<std::vector<Ref<BaseBounds>>> _bounds;
};

}  // namespace legacy
