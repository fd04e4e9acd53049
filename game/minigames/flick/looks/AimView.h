#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

// Dots that show where a grocery would fly if the finger let go.
class AimView final : public Component {
 public:
  // From the nearest to the farthest.
  std::vector<Ref<Transform>> Dots;
  // The seconds of flight from each to the next.
  float Step = 0.045f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { Hide(); }

  void Show(Vec3 from, Vec2 velocity);
  void Hide();
};

}  // namespace minigames::flick
