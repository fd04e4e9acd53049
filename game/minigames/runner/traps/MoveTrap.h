#pragma once

#include "engine/scene/Transform.h"

namespace minigames::runner {

// Moves its object from side to side.
class MoveTrap final : public Component {
 public:
  // How far from the middle it turns round, and how long each way takes.
  float Destination = 0.6f;
  float TimePassingDestination = 1.2f;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace minigames::runner
