#pragma once

#include "workshop/baking/Sculpture.h"

struct RTCSceneTy;

namespace workshop {

// Some faces of a sculpture, ready to have a great many rays sent at them.
class Obstacles {
 public:
  static constexpr float Far = 1000;

  // Otherwise the first one does. A process passes it on to those that it starts.
  static void StartRayTracer();

  Obstacles(const Sculpture& sculpture, const std::function<bool(const Sculpture::Face&)>& isOne);

  bool Block(engine::Vec3 from, engine::Vec3 direction, float reach = Far) const;
  std::optional<float> DistanceAlong(engine::Vec3 from, engine::Vec3 direction) const;

 private:
  std::shared_ptr<RTCSceneTy> _scene;
};

// So many directions that lie evenly in a cone, as light falls on a surface. At a `spread` of 1 it is a hemisphere.
std::vector<engine::Vec3> DirectionsAround(engine::Vec3 middle, int count, float spread);

}  // namespace workshop
