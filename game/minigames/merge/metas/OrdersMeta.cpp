/*
 * Picks an order by how near its weight is to a wanted one, and a customer by name, and leaves
 * what is still open to `DrawOneOf`.
 */
#include "game/minigames/merge/metas/OrdersMeta.h"

#include "game/core/ext/CollectionExtensions.h"

namespace minigames::merge {

Ref<const OrderMeta> OrderPoolMeta::GetClosestOrNull(double targetWeight, const std::set<std::string>& except) const {
  auto distance = [&](auto& order) { return std::abs(order->Weight - targetWeight); };
  std::vector<Ref<const OrderMeta>> closest;
  for (auto& order : Orders) {
    if (except.contains(order->Id)) continue;
    // Only a strictly nearer order starts the list anew, so the lighter one wins a tie as long as
    // `Orders` is sorted. With weights 1 and 3 and a target of 2, both are 1 away and 1 stays.
    if (closest.empty() || distance(order) < distance(closest[0])) {
      closest = {order};
    } else if (order->Weight == closest[0]->Weight) {
      closest.push_back(order);
    }
  }
  return closest.empty() ? nullptr : DrawOneOf(closest);
}

std::string OrdersMeta::GetRandomOwner(const std::vector<std::string>& exceptedOwners) const {
  std::vector<std::string> free;
  for (auto& owner : Owners) {
    if (std::ranges::find(exceptedOwners, owner) == exceptedOwners.end()) free.push_back(owner);
  }
  return free.empty() ? "" : DrawOneOf(free);
}

std::string OrdersMeta::GetOwner(const std::string& ownerName, const std::vector<std::string>& exceptedOwners) const {
  bool isKnown = std::ranges::find(Owners, ownerName) != Owners.end();
  // A known customer is returned even if the exceptions name them.
  return isKnown ? ownerName : GetRandomOwner(exceptedOwners);
}

}  // namespace minigames::merge
