#pragma once

#include "engine/math/Path.h"
#include "engine/scene/Transform.h"

namespace engine {

// A smooth way through the scene: a road, a conveyor, a ring on which things appear. Distances count from its start, in
// the world. Beyond an end it stays there, unless it is closed and goes on from its start.
class ScenePath final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { _path = nullptr; }

  // Seen from the object. Evenly spaced, or the curve through them swings out.
  void SetPoints(std::vector<Vec3> points, bool isClosed = false);

  float Length() const { return InWorld().Length(); }
  Vec3 PointAt(float distance) const;
  // Looks along the way, upright.
  Quat RotationAt(float distance) const;
  // How far along the way the place is that is nearest to a point.
  float DistanceTo(Vec3 worldPoint) const;

 private:
  const Path& InWorld() const;
  float ShareOf(float distance) const;

  std::vector<Vec3> _points;
  bool _isClosed = false;
  // As of the object's place then.
  mutable Ref<Path> _path;
  mutable uint32_t _placeVersion = 0;
};

}  // namespace engine
