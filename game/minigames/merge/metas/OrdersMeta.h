#pragma once

#include "game/minigames/merge/metas/ItemMeta.h"

// What customers may ask for.
namespace minigames::merge {

struct OrderBoxMeta;
struct OrderPoolMeta;

struct OrderMeta final : Object {
  std::string Id;
  // What is drawn from, and how many are.
  std::vector<WeightedItem> Items, Rewards;
  int ItemSlots = 1, RewardSlots = 1;
  float Weight = 0;
  // Nothing for an order of a box.
  WeakRef<const OrderPoolMeta> Pool;
  // What the player gets with it for good: slots for more orders, and further pools and boxes.
  int CompletionOrderSlots = 0;
  WeakRef<const OrderPoolMeta> CompletionPool;
  WeakRef<const OrderBoxMeta> CompletionBox;
};

// Orders that are given out one after the other.
struct OrderBoxMeta final : Object {
  std::string Id;
  std::vector<Ref<const OrderMeta>> Orders;
  bool UnlockedOnStart = false;
};

// Orders that are chosen by their weight, lightest first.
struct OrderPoolMeta final : Object {
  // One whose weight is the closest; of two at the same distance the lighter one.
  Ref<const OrderMeta> GetClosestOrNull(double targetWeight, const std::set<std::string>& except) const;

  std::string Id;
  std::vector<Ref<const OrderMeta>> Orders;
  // How many other orders have to come before the same one does again.
  int HistoryDepth = 3;
};

struct OrdersMeta {
  // Anyone but these; an empty name when nobody is left.
  std::string GetRandomOwner(const std::vector<std::string>& exceptedOwners) const;
  // The customer with this name, or another one if there is none.
  std::string GetOwner(const std::string& ownerName, const std::vector<std::string>& exceptedOwners) const;

  // By their ids.
  std::vector<Ref<const OrderBoxMeta>> Boxes;
  std::vector<Ref<const OrderPoolMeta>> Pools;
  // The names of all customers; anyone may come with any order.
  std::vector<std::string> Owners;
};

}  // namespace minigames::merge
