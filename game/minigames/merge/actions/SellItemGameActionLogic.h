#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class SellItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // 0 for what can only be thrown away, and nothing for what can't be got rid of.
  static std::optional<uint32_t> PriceOf(Ref<ItemEntity> item);

  void Execute(Ref<ItemEntity> item);
};

}  // namespace minigames::merge
