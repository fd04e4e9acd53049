#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// A road as a line through points in the world, from which others may branch at its end. For those who draw roads.
class PointPath final : public Component {
 public:
  std::vector<Vec3> Points;
  std::vector<Ref<PointPath>> Branches;

  void Fields(engine::Fields& f) override;

  float Length() const;
  // Stays at its ends beyond them, and at the origin without points.
  Vec3 GetPosition(float distance) const;
  // These are of no length when there is no way to tell.
  Vec3 GetStartDirection() const;
  Vec3 GetEndDirection() const;
  Quat GetStartRotation() const;

  using Route = std::vector<Ref<PointPath>>;
  // Over the fewest branches; empty when it doesn't lead there.
  Route PathFind(const Ref<PointPath>& destination);
  // To an end, or for a hundred branches if there is none.
  Route GetRandomRoute();
};

}  // namespace legacy
