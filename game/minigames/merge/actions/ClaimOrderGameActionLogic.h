#pragma once

#include "game/minigames/merge/actions/GameAction.h"
#include "game/minigames/merge/orders/OrderEntity.h"

namespace minigames::merge {

class GiveItemToOrderGameActionLogic;

// Fills an order and takes its rewards, one order at a time.
class ClaimOrderGameActionLogic final : public GameAction {
 public:
  ClaimOrderGameActionLogic(const GameParts& game, Ref<GiveItemToOrderGameActionLogic> giving)
      : GameAction(game), _giving(std::move(giving)) {}

  bool IsProcessingOrderClaim() const { return _isProcessing; }

  // Answers, once everything has arrived, whether there was a reward.
  Task<bool> Execute(Ref<OrderEntity> order);

 private:
  Task<> Obtain(Ref<OrderEntity> order, int line);

  Ref<GiveItemToOrderGameActionLogic> _giving;
  bool _isProcessing = false;
};

}  // namespace minigames::merge
