#pragma once

#include "engine/streams/Collection.h"
#include "game/minigames/merge/orders/BoxOrdersProgressLogic.h"
#include "game/minigames/merge/orders/OrderEntity.h"
#include "game/minigames/merge/orders/PoolOrdersProgressLogic.h"

namespace minigames::merge {

// The customers who wait. When one has got everything and has paid, the next one comes: from a box if there is one to
// come, otherwise from a pool.
class OrdersEntity final : public BaseDisposable {
 public:
  OrdersEntity(const GameParts& game, const OrdersNetworkState& saved);

  // A completed order leaves this list, and ends.
  const Ref<Collection<Ref<OrderEntity>>>& ActiveOrders() const { return _activeOrders; }
  // How many there can be.
  int MaxOrders() const { return _maxOrders; }
  // For tools that look ahead.
  const BoxOrdersProgressLogic& Boxes() const { return _boxes; }
  // The weight that was wanted of the last one that came; 0 if it came from a box.
  double FormulaWeight() const { return _formulaWeight; }

 private:
  void Restore(const OrderNetworkState& saved);
  void TryRequireNewOrders();
  Ref<OrderEntity> CreateNextOrNull();
  Ref<OrderEntity> CreateNew(const Ref<const OrderMeta>& meta, std::string boxId);
  void Track(const Ref<OrderEntity>& order);
  void CountItems(const OrderEntity& order, int change) const;
  void OnOrderUpdated(Ref<OrderEntity> order);
  std::set<std::string> ActiveOrderMetas() const;
  std::vector<std::string> ActiveOwners() const;

  const GameParts _game;
  Ref<Collection<Ref<OrderEntity>>> _activeOrders = AddTo(this, New<Collection<Ref<OrderEntity>>>());
  int _maxOrders;
  double _formulaWeight = 0;
  std::string _lastOwner;
  BoxOrdersProgressLogic _boxes;
  PoolOrdersProgressLogic _pools;
};

}  // namespace minigames::merge
