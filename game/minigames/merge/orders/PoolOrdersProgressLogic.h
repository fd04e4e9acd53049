#pragma once

#include "game/minigames/merge/actions/GameAction.h"
#include "game/minigames/merge/orders/OrderEntity.h"

namespace minigames::merge {

// Chooses orders from the pools: the pools take turns, and of a pool comes the order whose weight keeps all that are
// open at a steady average. What was restored at the start doesn't count.
class PoolOrdersProgressLogic {
 public:
  PoolOrdersProgressLogic(const GameParts& game, const OrdersNetworkState& saved);

  // Nothing when no pool is open, or the one whose turn it is has given all it has.
  Ref<const OrderMeta> GetNextOrNull(const std::set<std::string>& activeOrders) const;
  void OrderCreated(const OrderEntity& order);
  void OrderCompleted(const OrderEntity& order);

  // The weight that is wanted of the next one.
  double CalculateTargetWeightForNextOrder() const;

 private:
  std::vector<Ref<const OrderPoolMeta>> PoolsToChooseFrom() const;

  Ref<IUserSync> _sync;
  std::vector<Ref<const OrderPoolMeta>> _pools;
  // For each open pool the orders that it gave last, oldest first.
  std::map<std::string, std::vector<std::string>> _history;
  int _receivedOrders;
  // The open ones, by their ids.
  std::map<int, Ref<const OrderMeta>> _active;
  Ref<const OrderMeta> _lastCompleted;
};

}  // namespace minigames::merge
