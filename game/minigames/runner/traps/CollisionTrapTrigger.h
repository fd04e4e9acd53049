#pragma once

#include "engine/scene/Component.h"

namespace minigames::runner {

// The part of a trap that knocks off each box it touches. For shields, the trap is what this object belongs to.
class CollisionTrapTrigger final : public Component {
 public:
  void OnStart() override;
};

}  // namespace minigames::runner
