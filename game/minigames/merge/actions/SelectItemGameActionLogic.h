#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class SelectItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // Nothing, or an item that has left the board, clears the selection.
  void SelectItem(Ref<ItemEntity> item, bool isOnUserTap = false);
  void Deselect() { SelectItem(nullptr); }
};

}  // namespace minigames::merge
