/*
 * Ties the merge-two game's data to its JSON keys and looks things up in it. The keys are the
 * game's own and often differ from the member names, so a member can be renamed freely but a key
 * can't. The lookups scan the vectors of Content and return pointers into them, which hold only
 * while those vectors stay unchanged.
 */
#include "standins/backend/merge/Content.h"

namespace standins::backend::merge {

void Chance::Fields(engine::Fields& f) {
  f("itemMetaId", Item);
  f("weight", Weight);
}

void Generator::Fields(engine::Fields& f) {
  f("usages", Usages);
  f("generatedItem", Makes);
  f("cooldown", Cooldown);
  f("energyConsumption", Cost);
}

void Worth::Fields(engine::Fields& f) {
  f("type", Type);
  f("amount", Amount);
}

void Boost::Fields(engine::Fields& f) {
  f("operationType", Operation);
  f("percentage", Percentage);
}

void Item::Fields(engine::Fields& f) {
  f("id", Id);
  f("smallIcon", SmallIcon);
  f("largeIcon", LargeIcon);
  f("size", Size);
  // These five are optional objects: "destructibilityConfig" with a "price" of 5 makes
  // Price->Coins 5, and an item without that key has no Price at all.
  f("generatorConfig", Generator);
  f("destructibilityConfig", Price);
  f("lootConfig", Worth);
  f("applicabilityConfig", Boost);
  f("activationConfig", Opening);
  f("inventoryPriority", Priority);
}

void Chain::Fields(engine::Fields& f) {
  f("id", Id);
  f("items", Items);
}

void Completion::Fields(engine::Fields& f) {
  f("additionalOrderCapacity", Slots);
  f("unlockedPoolBusinessId", Pool);
  f("unlockedBoxBusinessId", Box);
}

void Order::Fields(engine::Fields& f) {
  f("id", Id);
  f("number", Number);
  f("weight", Weight);
  f("owners", Owners);
  f("itemRequirements", Wants);
  f("itemRequirementSlotCount", WantedCount);
  f("orderRewards", Rewards);
  f("rewardSlotCount", RewardCount);
  f("completionConfig", Completion);
}

void Pool::Fields(engine::Fields& f) {
  f("id", Id);
  f("weightedOrders", Orders);
  f("orderHistoryDepth", HistoryDepth);
}

void Box::Fields(engine::Fields& f) {
  f("id", Id);
  f("orderSequence", Orders);
  f("unlockedOnStart", IsOpenAtFirst);
}

// For ids that must exist; where a missing item is an ordinary case, FindItem gives null instead.
const Item& Content::Get(std::string_view itemId) const {
  if (auto* item = FindItem(itemId)) return *item;
  throw BadData(fmt::format("there is no item '{}'", itemId));
}

const Order* Content::FindOrder(std::string_view id) const {
  // Boxes go first, so an id that is in both a box and a pool gives the box's order.
  for (auto& box : Boxes) {
    if (auto* order = Find(box.Orders, id)) return order;
  }
  for (auto& pool : Pools) {
    if (auto* order = Find(pool.Orders, id)) return order;
  }
  return nullptr;
}

const Item* Content::FindNext(std::string_view itemId) const {
  for (auto& chain : Chains) {
    auto item = std::ranges::find(chain.Items, itemId);
    // In a chain a, b, c, the item after b is c, and after c there is none. The first chain that
    // holds the item decides; later ones aren't searched. Null also comes back when the next id
    // has no entry in Items.
    if (item != chain.Items.end()) return ++item == chain.Items.end() ? nullptr : FindItem(*item);
  }
  return nullptr;
}

}  // namespace standins::backend::merge
