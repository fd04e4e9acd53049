#pragma once

#include "engine/scene/Component.h"

namespace minigames::flick {

// Makes an end of whatever comes into its trigger.
class Trap final : public Component {
 public:
  void OnEnable() override;
};

}  // namespace minigames::flick
