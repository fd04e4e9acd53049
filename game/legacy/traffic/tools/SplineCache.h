#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// Keeps the road of the `Spline` on its object as a line through points in the world, with no more of them than it
// needs.
class SplineCache final : public Component {
 public:
  const std::vector<Vec3>& Points() const { return _points; }
  // Which way and how fast the curve goes at each, if that is to be kept.
  const std::vector<Vec3>& Velocities() const { return _velocities; }

  void Fields(engine::Fields& f) override;

  void CacheCurve();
  void ClearCache();

 private:
  void Project();
  void Simplify();

  std::vector<Vec3> _points, _velocities;
  // Points for each unit of the road, before it is simplified; and how far the line may then be off, in hundredths.
  float _density = 5;
  float _pruneThreshold = 0.5f;
  bool _cacheVelocities = false;
  // Whether the points go down to the surface of the layer "Road", from so far above themselves to so far above it.
  bool _project = false;
  float _projectLookOffset = 0;
  float _projectResultOffset = 0;
};

}  // namespace legacy
