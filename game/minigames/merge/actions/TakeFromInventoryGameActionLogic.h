#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class TakeFromInventoryGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // Puts the next item as near to the middle of the board as it can.
  void Take();
};

}  // namespace minigames::merge
