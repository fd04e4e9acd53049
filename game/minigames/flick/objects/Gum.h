#pragma once

#include "engine/physics/Joint.h"

namespace minigames::flick {

class PhysicsHandler;

// Holds what bumps into it until that is flicked off. What is on its way out may touch it once more.
class Gum final : public Component {
 public:
  // See `SpringJoint`.
  float Strength = 400, Damping = 20;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Glue(const Ref<PhysicsHandler>& thing, Vec3 point);
  bool IsLeaving(const PhysicsHandler& thing) const;

  // When it last let go of each, by its id.
  std::map<int, double> _letGoAt;
};

}  // namespace minigames::flick
