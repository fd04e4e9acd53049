#include "game/minigames/merge/metas/OrdersMeta.h"

#include "engine/draw/Sprite.h"
#include "game/core/ext/CollectionExtensions.h"

namespace minigames::merge {

Ref<const OrderMeta> OrderPoolMeta::GetClosestOrNull(double targetWeight, const std::set<std::string>& except) const {
  auto distance = [&](auto& order) { return std::abs(order->Weight - targetWeight); };
  std::vector<Ref<const OrderMeta>> closest;
  for (auto& order : Orders) {
    if (except.contains(order->Id)) continue;
    if (closest.empty() || distance(order) < distance(closest[0])) {
      closest = {order};
    } else if (order->Weight == closest[0]->Weight) {
      closest.push_back(order);
    }
  }
  return closest.empty() ? nullptr : DrawOneOf(closest);
}

Ref<Sprite> OrdersMeta::GetRandomOwnerOrNull(const std::vector<std::string>& exceptedOwners) const {
  std::vector<Ref<Sprite>> free;
  for (auto& owner : Owners) {
    if (std::ranges::find(exceptedOwners, owner->Name()) == exceptedOwners.end()) free.push_back(owner);
  }
  return free.empty() ? nullptr : DrawOneOf(free);
}

Ref<Sprite> OrdersMeta::GetOwner(std::string_view ownerName, const std::vector<std::string>& exceptedOwners) const {
  auto owner = std::ranges::find_if(Owners, [&](auto& owner) { return owner->Name() == ownerName; });
  return owner == Owners.end() ? GetRandomOwnerOrNull(exceptedOwners) : *owner;
}

}  // namespace minigames::merge
