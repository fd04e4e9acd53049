#pragma once

#include "engine/data/Json.h"
#include "game/minigames/merge/grid/Coord.h"
#include "game/minigames/merge/orders/OrderState.h"

namespace minigames::merge {

// Tells the backend what the player has done, in the order in which it happened. Each call is one operation of a
// changeset; from these the backend works out everything else for itself.
class IUserSync {
 public:
  virtual ~IUserSync() = default;

  // With an item in `to`, the two change places.
  void Move(const Cell& from, const Cell& to);
  void Merge(const Cell& from, const Cell& to, int newItemId);
  void GenerateItem(const Cell& generator, int newItemId, const std::string& newItemMetaId, const Cell& newItemCell,
                    DateTime now);
  // Also for an item that is thrown away.
  void SellItem(const Cell& cell);
  void ActivateItem(const Cell& cell, DateTime now);
  void ApplyBooster(const Cell& booster, const Cell& target);
  void ConsumeEnergy(const Cell& cell);
  void InventoryPop(const Cell& to, int itemId);

  void CreateBoxOrder(const OrderState& order);
  void CreatePoolOrder(const OrderState& order, const std::string& poolId, float weight);
  void SubmitItemToOrder(int itemId, int orderId);
  void CompleteOrder(int orderId);
  void UpdateOrderCapacity(int newCapacity);
  void UnlockOrderPool(const std::string& poolMetaId);
  void UnlockOrderBox(const std::string& boxMetaId);

 protected:
  virtual void AddOperation(Json operation) = 0;

 private:
  void Add(std::string_view type, Json fields);
  void CreateOrder(std::string_view type, const OrderState& order, const std::string& source, Json weightCap);
};

}  // namespace minigames::merge
