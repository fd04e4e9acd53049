#pragma once

#include "engine/scene/Component.h"

namespace minigames::stack {

// Clouds and a balloon that sink as the camera above them rises, more slowly than the tower. What has sunk out of sight
// comes again from above.
class PassingSky final : public Component {
 public:
  void OnAwake() override;
  void OnLateUpdate() override;

 private:
  static constexpr float Lowest = -6, Range = 9, Speed = 0.5f;

  std::vector<float> _heights;
};

}  // namespace minigames::stack
