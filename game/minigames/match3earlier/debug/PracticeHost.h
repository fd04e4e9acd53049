#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace minigames::match3earlier {

// Stands in for the town, so that levels can be played by themselves: `TOWN_LEVEL=7 ./play --scene QMatch3`, or `t2`
// for one of the test levels.
class PracticeHost final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // The scene to which the way out leads. Without one, the program ends there.
  std::string WayBack;
};

}  // namespace minigames::match3earlier
