#pragma once

#include "engine/collide/ConvexCollider.h"

namespace engine {

class BoxCollider final : public ConvexCollider {
 public:
  void Fields(engine::Fields& f) override;

  // As the object sees it.
  Vec3 Center() const { return _center; }
  Vec3 Size() const { return _size; }
  void SetCenter(Vec3 center);
  void SetSize(Vec3 size);

  Convex InWorld() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  std::optional<float> DistanceOfBall(const Ray& ray, float radius) const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  struct Meeting {
    float Distance = 0;
    // How many of the box's sides the place is beyond.
    int SidesBeyond = 0;
  };
  // With the box grown by the radius.
  std::optional<Meeting> Meet(const Ray& ray, float radius) const;

  Vec3 _center{0, 0, 0};
  Vec3 _size{1, 1, 1};
};

}  // namespace engine
