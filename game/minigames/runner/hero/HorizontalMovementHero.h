#pragma once

#include "engine/scene/Transform.h"

namespace minigames::runner {

// Steers the robot to where the finger is across the screen, for as long as that is down and on nothing of the
// interface.
class HorizontalMovementHero final : public Component {
 public:
  // How far it gets to either side of the road's middle.
  static constexpr float HorizontalClamp = 0.8f;

  // Which part of the way is left behind in a sixtieth of a second.
  float SlippingCoefficient = 0.3f;
  bool CanMove = false;

  void Fields(engine::Fields& f) override { f("SlippingCoefficient", SlippingCoefficient); }
  void OnUpdate() override;

  // Lets it go there by itself, gently, once the player has no say any more.
  void DriveTo(float offset);

 private:
  void Approach(float offset, float part);

  std::optional<float> _parking;
};

}  // namespace minigames::runner
