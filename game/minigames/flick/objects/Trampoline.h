#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

// Throws what falls onto it to where its object's top points.
class Trampoline final : public Component {
 public:
  // In points, as a finger's.
  float Force = 250;
  // Wobbles.
  Ref<Transform> Look;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
};

}  // namespace minigames::flick
