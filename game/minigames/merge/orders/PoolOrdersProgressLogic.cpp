/*
 * Picks a pool by turn and then an order from it by weight. OrdersEntity asks GetNextOrNull, makes
 * the order and reports it to OrderCreated, which moves the turn, the history and the open weights
 * on. OrderCompleted takes the weight out again and may open a further pool. A pool is open
 * exactly when it has an entry in the history, even an empty one.
 */
#include "game/minigames/merge/orders/PoolOrdersProgressLogic.h"

namespace minigames::merge {

namespace {

// One divided by the average weight that open orders are to have.
constexpr double WeightBalance = 1.7857142686843872;

}  // namespace

PoolOrdersProgressLogic::PoolOrdersProgressLogic(const GameParts& game, const OrdersNetworkState& saved)
    : _sync(game.Sync), _pools(game.Metas->Orders.Pools), _receivedOrders(saved.PoolOrdersAdded) {
  for (auto& pool : saved.OrderPools) _history[pool.OrderPoolId.MetaId] = pool.OrderHistory;
}

Ref<const OrderMeta> PoolOrdersProgressLogic::GetNextOrNull(const std::set<std::string>& activeOrders) const {
  auto pools = PoolsToChooseFrom();
  if (pools.empty()) return nullptr;
  // The turn goes by the place among the pools that can be chosen now: after 5 orders with 2
  // pools, 5 % 2 = 1 takes the second.
  auto& pool = *pools[size_t(_receivedOrders) % pools.size()];

  auto except = activeOrders;
  // The entry is sure to exist, because PoolsToChooseFrom leaves out pools without one.
  auto& history = _history.at(pool.Id);
  except.insert(history.begin(), history.end());
  if (_lastCompleted) except.insert(_lastCompleted->Id);
  return pool.GetClosestOrNull(CalculateTargetWeightForNextOrder(), except);
}

// Those that have no open order and didn't give the last one; if there are none, all that are open.
std::vector<Ref<const OrderPoolMeta>> PoolOrdersProgressLogic::PoolsToChooseFrom() const {
  std::vector<Ref<const OrderPoolMeta>> open, available;
  for (auto& pool : _pools) {
    if (!_history.contains(pool->Id)) continue;
    open.push_back(pool);
    auto isOfPool = [&](auto& entry) { return entry.second->Pool.Lock() == pool; };
    bool gaveLast = _lastCompleted && _lastCompleted->Pool.Lock() == pool;
    if (!gaveLast && std::ranges::none_of(_active, isOfPool)) available.push_back(pool);
  }
  return available.empty() ? open : available;
}

double PoolOrdersProgressLogic::CalculateTargetWeightForNextOrder() const {
  double sum = 0;
  for (auto& [id, order] : _active) sum += order->Weight;
  // With nothing open this is 1 / 1.786, about 0.56. With one open order of weight 0.5 it is 1.12
  // - 0.5, about 0.62, so that the two together come to the average. Heavy open orders can push it
  // below zero, as only the top is limited.
  return std::min(1.0, double(_active.size() + 1) / WeightBalance - sum);
}

// Only for orders of a pool, since the pool is used without a check.
void PoolOrdersProgressLogic::OrderCreated(const OrderEntity& order) {
  auto pool = order.Meta()->Pool.Lock();
  _active[order.Id()] = order.Meta();
  ++_receivedOrders;
  auto& history = _history[pool->Id];
  history.push_back(order.Meta()->Id);
  // With a depth of 2, a third entry pushes out the oldest, and the order named there can be
  // chosen again.
  if (int(history.size()) > pool->HistoryDepth) history.erase(history.begin(), history.end() - pool->HistoryDepth);
  _sync->CreatePoolOrder(order.Saved(), pool->Id, order.Meta()->Weight);
}

void PoolOrdersProgressLogic::OrderCompleted(const OrderEntity& order) {
  // Orders of boxes and restored ones come here too; they were never added, so nothing is erased
  // for them.
  _active.erase(order.Id());
  _lastCompleted = order.Meta();
  auto unlocked = order.Meta()->CompletionPool.Lock();
  // An empty history opens the pool. One that is already open keeps its history, and the backend
  // isn't told twice.
  if (unlocked && _history.try_emplace(unlocked->Id).second) _sync->UnlockOrderPool(unlocked->Id);
}

}  // namespace minigames::merge
