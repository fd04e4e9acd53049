#pragma once

#include "game/core/graph/State.h"

namespace legacy {

// Shows the screen around the map for as long as buildings can change places.
class MainToShuffleState final : public core::graph::State {
 public:
  void OnEnter() override;
  void OnExit() override;
};

}  // namespace legacy
