/*
 * Declares the action that moves one item to another place on the board.
 */
#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class MoveItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  void Execute(Ref<ItemEntity> item, IntVec2 to);
};

}  // namespace minigames::merge
