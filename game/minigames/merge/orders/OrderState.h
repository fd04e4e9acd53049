#pragma once

namespace minigames::merge {

struct OrderItemState {
  std::string ItemMetaId;
  // Delivered, or claimed if it is a reward.
  bool Obtained = false;
};

// What is remembered of an order.
struct OrderState {
  int Id = 0;
  std::string MetaId;
  // The name of the customer's portrait.
  std::string Owner;
  std::vector<OrderItemState> Items, Rewards;
  // The box that it came from; "PoolBox" for an order of a pool, nothing for one that was restored.
  std::string BoxId;
};

}  // namespace minigames::merge
