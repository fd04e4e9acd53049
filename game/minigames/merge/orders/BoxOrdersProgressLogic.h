#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

// How far the player is in each box of orders. A box gives its next order once the one before is complete.
class BoxOrdersProgressLogic {
 public:
  struct Next {
    Ref<const OrderMeta> Order;
    std::string BoxId;
  };

  // Boxes that are open from the start are opened now, if they weren't.
  BoxOrdersProgressLogic(const GameParts& game, const std::vector<OrderBoxNetworkState>& saved);

  std::optional<Next> GetNextOrNull(const std::set<std::string>& activeOrders) const;
  void OrderCompleted(const OrderMeta& order);
  // The place of its current order; nothing for a box that isn't open, or is done.
  std::optional<size_t> GetUnfinishedStage(const OrderBoxMeta& box) const;

 private:
  // A box is opened only once.
  void Unlock(const std::string& boxId);

  Ref<IUserSync> _sync;
  std::vector<Ref<const OrderBoxMeta>> _boxes;
  // For each open box the place of its current order; behind the last one it is done.
  std::map<std::string, size_t> _stages;
};

}  // namespace minigames::merge
