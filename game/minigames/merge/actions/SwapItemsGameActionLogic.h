/*
 * Declares the action by which two items on the board change places.
 */
#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class SwapItemsGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  void Execute(Ref<ItemEntity> item1, Ref<ItemEntity> item2);
};

}  // namespace minigames::merge
