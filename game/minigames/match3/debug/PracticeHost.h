#pragma once

#include "engine/scene/Component.h"

namespace match3 {

// Stands in for the town, so that a level can be played by itself: `TOWN_LEVEL=7 ./play --scene Match3`, or `t7` for
// one of the test levels.
class PracticeHost final : public Component {
 public:
  void OnAwake() override;
};

}  // namespace match3
