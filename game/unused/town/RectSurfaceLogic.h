#pragma once

#include "engine/math/Bounds.h"
#include "engine/scene/Component.h"

namespace town::population {

// Marks the mesh of its object as a flat rectangle.
class RectSurfaceView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Only the axis that it is nearest to counts.
  Vec3 Normal{0, 1, 0};
};

// Draws random points on such a rectangle, evenly and without a look at any triangle. It stays where the object was
// at first, and knows nothing of its scale.
class RectSurfaceLogic final : public Object {
 public:
  explicit RectSurfaceLogic(const RectSurfaceView& view);

  // None if the normal is as near to one axis as to another.
  float Area() const { return _area; }
  Vec3 GetRandomPoint() const;

 private:
  Vec3 _position;
  Quat _rotation;
  Bounds _rect{Vec3(0), Vec3(0)};
  float _area = 0;
};

}  // namespace town::population
