#pragma once

#include "engine/base/WeakRef.h"
#include "engine/scene/Component.h"
#include "engine/scene/ScenePath.h"

namespace legacy {

// A piece of a lane. Where it ends, others may begin, and a vehicle takes one of them.
class CurvePath final : public Component {
 public:
  // Those that lead here, and those that lead on. The roads find them.
  std::vector<WeakRef<CurvePath>> Inputs, Outputs;

  float Length() const { return _spline->Length(); }
  // These are in the world. Beyond the end it stays as it is there.
  Vec3 PointAt(float distance) const { return _spline->PointAt(distance); }
  Quat RotationAt(float distance) const { return _spline->RotationAt(distance); }

  void Fields(engine::Fields& f) override;

 private:
  Ref<ScenePath> _spline;
};

}  // namespace legacy
