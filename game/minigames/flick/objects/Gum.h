#pragma once

#include "engine/physics/Joint.h"

namespace minigames::flick {

class PhysicsHandler;

// Holds what bumps into it until that is flicked off.
class Gum final : public Component {
 public:
  // See `SpringJoint`.
  float Strength = 400, Damping = 20;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Glue(const Ref<PhysicsHandler>& thing, Vec3 point);
};

}  // namespace minigames::flick
