#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {

// The player is back in the town, where everything moves.
class IdleState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace ui::zorvik
