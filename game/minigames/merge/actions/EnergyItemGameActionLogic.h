#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

// Turns an energy item on the board into energy.
class EnergyItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  void Execute(Ref<ItemEntity> item);
};

}  // namespace minigames::merge
