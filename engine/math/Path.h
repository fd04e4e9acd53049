#pragma once

#include "engine/base/Object.h"
#include "engine/math/Vector.h"

namespace engine {

// A smooth way through some points, travelled at an even pace. Those who travel it share it: moving it moves them.
class Path final : public Object {
 public:
  explicit Path(std::vector<Vec3> points);

  // Where one is after this share of its length.
  Vec3 At(float share) const;
  float Length() const { return _lengths.back(); }

  void Move(Vec3 by);
  // Leads from here to what was its first point, unless that is here already.
  void StartAt(Vec3 point);

 private:
  static constexpr int StepsPerPoint = 16;

  Vec3 Between(size_t point, float share) const;
  void Measure();

  std::vector<Vec3> _points;
  // How far it is to each step.
  std::vector<float> _lengths;
};

}  // namespace engine
