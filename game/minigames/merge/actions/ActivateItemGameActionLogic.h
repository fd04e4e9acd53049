#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

enum class ActivateItemStatus {
  // It has begun to open.
  Success,
  // Another one is opening, and the player is told so.
  Fail,
  // It still opens.
  Process,
  // It is open, and can be used.
  Already
};

class ActivateItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // For an item that has a lock.
  ActivateItemStatus TryActivate(const ItemEntity& item);
};

}  // namespace minigames::merge
