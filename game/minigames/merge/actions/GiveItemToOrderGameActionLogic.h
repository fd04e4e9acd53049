#pragma once

#include "game/minigames/merge/actions/GameAction.h"
#include "game/minigames/merge/orders/OrderEntity.h"

namespace minigames::merge {

class GiveItemToOrderGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // Hands over all that the order still wants, or nothing unless all of it is there. Answers once it has arrived.
  Task<bool> Execute(Ref<OrderEntity> order);

 private:
  // For each line what it gets; nothing for one that is done.
  std::optional<std::vector<Ref<ItemEntity>>> FindItemsFor(const OrderEntity& order) const;
};

}  // namespace minigames::merge
