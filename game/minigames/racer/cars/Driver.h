#pragma once

#include "game/minigames/frame/looks/Face.h"

namespace minigames::racer {

// Who sits in a car. Their head falls behind when it speeds up, and nods when it brakes.
class Driver final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  Ref<Transform> Head;
  Ref<frame::Face> Face;

 private:
  Vec3 _place{0, 0, 0}, _usualVelocity{0, 0, 0};
};

}  // namespace minigames::racer
