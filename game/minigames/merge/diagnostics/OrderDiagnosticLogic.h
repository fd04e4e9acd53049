#pragma once

#include "game/minigames/merge/orders/OrderEntity.h"
#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

// Looks whether the player can still get all that customers want: from the board, by merging, or from a generator that
// they have or can get. What can't be had is told and reported. Whoever wants to know makes one; the game doesn't.
class OrderDiagnosticLogic final : public BaseDisposable {
 public:
  explicit OrderDiagnosticLogic(Ref<GameRules> rules);

  bool IsItemObtainable(const ItemMeta& item) const;

 private:
  struct ItemCountInfo {
    int ActiveCount = 0, InactiveCount = 0, HiddenCount = 0, InventoryCount = 0;
  };
  // All told in items of the chain's lowest level.
  struct SequenceWorth {
    int64_t Worth = 0, Cost = std::numeric_limits<int>::max();

    bool IsEnough() const { return Worth >= Cost; }
  };
  // Generators that are being looked at already, as some come from each other.
  using Visited = std::set<std::string>;

  Task<> CheckNewOrder(Ref<OrderEntity> order);
  void CheckOrder(const OrderEntity& order);
  void HandleCheckFail(const std::string& itemId, const std::string& orderId);

  ItemCountInfo GetItemCountInfo(const std::string& metaId) const;
  bool HasItem(const ItemMeta& item) const;
  SequenceWorth WorthOf(const ItemMeta& item, bool includeLocked) const;
  bool IsItemGeneratorObtainable(const ItemMeta& item, Visited& visited) const;
  bool CanCreateGenerator(const ItemMeta& generator, Visited& visited) const;
  int GetItemsCountFromUnfinishedBoxes(const std::string& metaId) const;

  Ref<GameRules> _rules;
  const GameParts _game;
};

}  // namespace minigames::merge
