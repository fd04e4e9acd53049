#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Transform.h"

namespace minigames::runner {

// Draws a meal to a magnet.
class FoodMovement final : public Component {
 public:
  // Which part of the way it comes in a sixtieth of a second, by the seconds since it was caught.
  Curve Speed{{{0, 0.01f}, {0.35f, 0.12f}, {0.7f, 0.5f}}};

  void Fields(engine::Fields& f) override { f("Speed", Speed); }
  void OnUpdate() override;

  void Move(Ref<Transform> magnet) { _magnet = std::move(magnet); }

 private:
  Ref<Transform> _magnet;
  float _currentTime = 0;
};

}  // namespace minigames::runner
