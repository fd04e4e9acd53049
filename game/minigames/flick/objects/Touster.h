#pragma once

#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"

namespace minigames::flick {

class PhysicsHandler;

// Swallows what comes into its trigger, and shoots it to where its object's top points.
class Touster final : public Component {
 public:
  // In points, as a finger's.
  float Power = 300;
  float Delay = 0.8f;
  // How far a thing sinks in.
  float Depth = 0.9f;
  // Hops when it shoots.
  Ref<Transform> Look;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Task<> Toast(Ref<PhysicsHandler> thing);

  std::vector<Ref<PhysicsHandler>> _toasting;
};

}  // namespace minigames::flick
