#pragma once

#include "engine/scene/Component.h"

namespace minigames::racer {

// A plank that turns about its middle. Without a car on it, the end where cars come is the lower one.
class Seesaw final : public Component {
 public:
  void OnFixedUpdate() override;
};

}  // namespace minigames::racer
