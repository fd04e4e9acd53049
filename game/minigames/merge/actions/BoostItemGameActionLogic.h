#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

// Spends a time booster on a chest that opens, or on a generator that recharges.
class BoostItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  void Execute(Ref<ItemEntity> booster, Ref<ItemEntity> target);
};

}  // namespace minigames::merge
