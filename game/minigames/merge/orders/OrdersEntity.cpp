/*
 * Keeps the places for orders filled. Saved orders are restored first, then new ones are made
 * while there is room, and both kinds pass through Track, which counts their items and listens to
 * them. When an order reaches its end, OnOrderUpdated removes it, tells the backend, lets pools
 * and boxes move on, and fills the free places again. Ids come from a counter in the game's
 * channels, which restored orders push up so that new ones don't repeat them.
 */
#include "game/minigames/merge/orders/OrdersEntity.h"

#include "engine/base/Snapshot.h"
#include "game/core/ext/StringExtensions.h"

namespace minigames::merge {

namespace {

std::vector<OrderItemState> NewLinesOf(const std::vector<WeightedItem>& items, int count) {
  std::vector<OrderItemState> lines;
  for (auto& item : DrawItems(items, count)) lines.push_back({item->Id});
  return lines;
}

// Boxes are searched before pools, and the first match wins. Null means that the content no longer
// has the order.
Ref<const OrderMeta> FindOrder(const OrdersMeta& metas, const std::string& id) {
  for (auto& box : metas.Boxes) {
    for (auto& order : box->Orders) {
      if (order->Id == id) return order;
    }
  }
  for (auto& pool : metas.Pools) {
    for (auto& order : pool->Orders) {
      if (order->Id == id) return order;
    }
  }
  return nullptr;
}

}  // namespace

OrdersEntity::OrdersEntity(const GameParts& game, const OrdersNetworkState& saved)
    : _game(game), _maxOrders(saved.MaxConcurrentOrders), _boxes(game, saved.OrderBoxes), _pools(game, saved) {
  // All are restored before any is ended, because ending one can create new orders, and these need
  // the counter to be past every restored id.
  for (auto& order : saved.ActiveOrders) Restore(order);
  // One that only lacked its end would keep its place for ever.
  for (auto& order : Snapshot(*_activeOrders)) OnOrderUpdated(order);
  TryRequireNewOrders();
}

void OrdersEntity::Restore(const OrderNetworkState& saved) {
  auto meta = FindOrder(_game.Metas->Orders, saved.OrderMeta);
  // Such an order takes no place and leaves the id counter as it was.
  if (!meta) return Log::Error("can't create existing order {}:{}", saved.OrderId.Id, saved.OrderMeta);

  OrderState state{.Id = saved.OrderId.Id, .MetaId = saved.OrderMeta};
  // They may be no customer any more.
  if (!IsEmpty(saved.Owner)) state.Owner = _game.Metas->Orders.GetOwner(saved.Owner, ActiveOwners());
  for (auto& item : saved.OrderItemStates) {
    // Only SUBMITTED counts as delivered; a SKIPPED line comes back as still wanted.
    state.Items.push_back({item.ItemMetaId, item.OrderItemStatus == OrderItemNetworkStatus::SUBMITTED});
  }
  // The saved rewards are bare ids with no status, so each one comes back unclaimed.
  for (auto& reward : saved.OrderRewards) state.Rewards.push_back({reward});
  auto& lastId = *_game.Channels->LastStateId;
  lastId.Set(std::max(lastId.Value(), state.Id));
  Track(New<OrderEntity>(std::move(state), meta, *_game.Metas));
}

void OrdersEntity::TryRequireNewOrders() {
  while (_activeOrders->Count() < _maxOrders) {
    auto order = CreateNextOrNull();
    // With no order to be had the place stays empty until another order ends and this is tried
    // again.
    if (!order) return;
    Track(order);
  }
}

Ref<OrderEntity> OrdersEntity::CreateNextOrNull() {
  auto active = ActiveOrderMetas();
  _formulaWeight = 0;
  if (auto next = _boxes.GetNextOrNull(active)) {
    auto order = CreateNew(next->Order, next->BoxId);
    // Box orders are reported here, whereas those of a pool are reported by OrderCreated of the
    // pools.
    _game.Sync->CreateBoxOrder(order->Saved());
    return order;
  }
  // Has to be read before OrderCreated, which adds the new order to the open ones and so changes
  // the target.
  _formulaWeight = _pools.CalculateTargetWeightForNextOrder();
  auto meta = _pools.GetNextOrNull(active);
  if (!meta) return nullptr;
  auto order = CreateNew(meta, "PoolBox");
  _pools.OrderCreated(*order);
  return order;
}

Ref<OrderEntity> OrdersEntity::CreateNew(const Ref<const OrderMeta>& meta, std::string boxId) {
  // Nor does the one who is just leaving come back at once.
  auto owners = ActiveOwners();
  owners.push_back(_lastOwner);

  auto& lastId = *_game.Channels->LastStateId;
  // Raised before it is used: with the counter at 4, the new order gets 5 and the counter stays at
  // 5.
  lastId.Set(lastId.Value() + 1);
  return New<OrderEntity>(OrderState{.Id = lastId.Value(),
                                     .MetaId = meta->Id,
                                     .Owner = _game.Metas->Orders.GetRandomOwner(owners),
                                     .Items = NewLinesOf(meta->Items, meta->ItemSlots),
                                     .Rewards = NewLinesOf(meta->Rewards, meta->RewardSlots),
                                     .BoxId = std::move(boxId)},
                          meta, *_game.Metas);
}

void OrdersEntity::Track(const Ref<OrderEntity>& order) {
  AddTo(this, order);
  // Counted before the order joins the list, so whoever watches the list finds the counts up to
  // date.
  CountItems(*order, 1);
  _activeOrders->Add(order);
  _game.Analytics->SendNewOrder(order->Saved());
  // The subscription holds the order only weakly, so that it doesn't keep alive the order that it
  // listens to.
  AddTo(this, order->Updated().Subscribe([this, order = WeakRef(order)] { OnOrderUpdated(order.Lock()); }));
}

// Delivered ones count as well.
void OrdersEntity::CountItems(const OrderEntity& order, int change) const {
  auto& counts = *_game.Channels->ItemsInOrders;
  for (auto& line : order.Items()) {
    auto* known = counts.Find(line.Item->Id);
    int count = (known ? *known : 0) + change;
    // An item that nobody wants any more has no entry at all, rather than a zero: a count of 1
    // with a change of -1 is removed.
    if (count > 0) {
      counts.Set(line.Item->Id, count);
    } else {
      counts.Remove(line.Item->Id);
    }
  }
}

void OrdersEntity::OnOrderUpdated(Ref<OrderEntity> order) {
  // Remove answers false for an order that has already left, so the steps below run once for each
  // order even if it is updated again.
  if (!order || order->State() != OrderProcessState::Ending || !_activeOrders->Remove(order)) return;
  CountItems(*order, -1);
  _game.Sync->CompleteOrder(order->Id());
  // The meta is there for every tracked order: Restore turns away those without one, and CreateNew
  // starts from one. With one place and one slot gained, the backend is told 2, the new total and
  // not the gain.
  if (int slots = order->Meta()->CompletionOrderSlots; slots > 0) {
    _maxOrders += slots;
    _game.Sync->UpdateOrderCapacity(_maxOrders);
  }
  // Pools and boxes learn of the end before new orders are looked for, so that what this order
  // unlocks can already fill the free places.
  _pools.OrderCompleted(*order);
  _boxes.OrderCompleted(*order->Meta());
  TryInvoke(_game.QuestPredictOrdersCompleted);
  // Kept before the search for new orders, as CreateNew leaves this customer out.
  _lastOwner = order->Saved().Owner;
  order->Dispose();
  TryRequireNewOrders();
}

std::set<std::string> OrdersEntity::ActiveOrderMetas() const {
  std::set<std::string> ids;
  for (auto& order : *_activeOrders) ids.insert(order->Saved().MetaId);
  return ids;
}

std::vector<std::string> OrdersEntity::ActiveOwners() const {
  std::vector<std::string> owners;
  for (auto& order : *_activeOrders) owners.push_back(order->Saved().Owner);
  return owners;
}

}  // namespace minigames::merge
