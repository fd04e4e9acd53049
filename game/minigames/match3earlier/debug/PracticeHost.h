#pragma once

#include "engine/scene/Component.h"

namespace minigames::match3earlier {

// Stands in for the town, so that levels can be played by themselves: `TOWN_LEVEL=7 ./play --scene QMatch3`, or `t2`
// for one of the test levels.
class PracticeHost final : public Component {
 public:
  void OnAwake() override;
};

}  // namespace minigames::match3earlier
