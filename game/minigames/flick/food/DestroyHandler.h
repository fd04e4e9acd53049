#pragma once

#include "engine/scene/SceneObject.h"
#include "game/minigames/flick/food/IDestroible.h"

namespace minigames::flick {

// For what a trap removes without anything being lost, such as ice in the way.
class DestroyHandler final : public Component, public IDestroible {
 public:
  void FallApart() override { Owner().Destroy(); }
};

}  // namespace minigames::flick
