#pragma once

#include "engine/collide/ConvexCollider.h"

namespace engine {

// An upright cylinder with round ends. It stays round, as a ball does.
class CapsuleCollider final : public ConvexCollider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees them. The height is the whole one, and never less than the ends need.
  void SetSize(float radius, float height);

  Convex InWorld() const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  struct Measures {
    float Radius, Straight;
  };
  Measures At(Vec3 scale) const;

  Vec3 _center{0, 0, 0};
  float _radius = 0.5f;
  float _height = 2;
};

}  // namespace engine
