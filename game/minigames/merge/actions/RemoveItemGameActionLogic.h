#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class RemoveItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // The item is gone at once, so that nobody else can have it. The task ends when it is seen to have arrived.
  Task<> Remove(Ref<ItemEntity> item, const ItemDestination& destination = {});
};

}  // namespace minigames::merge
