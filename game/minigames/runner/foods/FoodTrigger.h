#pragma once

#include "engine/scene/Component.h"

namespace minigames::runner {

// A meal on the road, which becomes a box on the first robot that touches it.
class FoodTrigger final : public Component {
 public:
  void OnStart() override;
};

}  // namespace minigames::runner
