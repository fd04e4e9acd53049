#pragma once

#include "engine/tasks/Task.h"

namespace minigames::merge {

class ItemEntity;
class OrderEntity;

// Something is on its way from one place to another. Whoever shows that adds it, and what has to come after the arrival
// waits for it. Without a picture it arrives at once.
class Flight : public Object {
 public:
  void Add(Task<> showing) { _showings.push_back(std::move(showing)); }

  // Never fails: what can't be seen has arrived all the same.
  Task<> Arrive();

 private:
  std::vector<Task<>> _showings;
};

// Where an item comes from: nowhere in particular, the cell of its generator, or the inventory.
struct FromInventory {};
using ItemSource = std::variant<std::monostate, IntVec2, FromInventory>;

// Where an item goes that leaves the board: it fades away, another takes its place at once, it flies into what lies on
// a cell, or into a line of an order.
struct Replaced {};
struct IntoOrder {
  int OrderId = 0;
  int Line = 0;
};
using ItemDestination = std::variant<std::monostate, Replaced, IntVec2, IntoOrder>;

struct ItemFlight final : Flight {
  ItemFlight(Ref<ItemEntity> item, ItemDestination destination) : Item(std::move(item)), Destination(destination) {}

  const Ref<ItemEntity> Item;
  const ItemDestination Destination;
};

// A reward leaves its order for where such things are counted: coins, energy or the inventory.
struct RewardFlight final : Flight {
  RewardFlight(Ref<OrderEntity> order, int line) : Order(std::move(order)), Line(line) {}

  const Ref<OrderEntity> Order;
  const int Line;
};

}  // namespace minigames::merge
