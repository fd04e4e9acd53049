/*
 * Draws items by weight, either one or several without repeating an entry, and finds an item's
 * place in its chain.
 */
#include "game/minigames/merge/metas/ItemMeta.h"

#include "engine/base/Failure.h"
#include "game/core/ext/WeightedRandom.h"

namespace minigames::merge {

namespace {

size_t DrawIndex(const std::vector<WeightedItem>& items) {
  std::vector<std::pair<size_t, float>> weights;
  // The drawn value is the position in the list, so both callers can index their own list with it.
  for (auto& item : items) weights.emplace_back(weights.size(), item.Weight);
  return WeightedRandom<size_t>(weights).Next();
}

}  // namespace

Ref<const ItemMeta> DrawItem(const std::vector<WeightedItem>& items) {
  return items.empty() ? nullptr : items[DrawIndex(items)].Item.Lock();
}

std::vector<Ref<const ItemMeta>> DrawItems(std::vector<WeightedItem> items, int count) {
  std::vector<Ref<const ItemMeta>> drawn;
  while (int(drawn.size()) < count && !items.empty()) {
    auto item = items.begin() + int(DrawIndex(items));
    drawn.push_back(item->Item.Lock());
    // What is drawn leaves the copy, so no entry comes twice: a count of 5 with three entries
    // gives three.
    items.erase(item);
  }
  return drawn;
}

int SequenceMeta::GetLevel(std::string_view itemId) const {
  auto item = std::ranges::find_if(ItemMetas, [&](auto& item) { return item->Id == itemId; });
  if (item == ItemMetas.end()) throw ArgumentError(fmt::format("'{}' isn't in the chain '{}'", itemId, Id));
  return int(item - ItemMetas.begin());
}

Ref<const ItemMeta> SequenceMeta::GetNextItemOrNull(const ItemMeta& item) const {
  // In a chain of three, the item at level 2 gives 3, which is past the end, so there is no next
  // one. For an item of another chain GetLevel throws.
  size_t next = size_t(GetLevel(item.Id)) + 1;
  return next < ItemMetas.size() ? ItemMetas[next].Lock() : nullptr;
}

}  // namespace minigames::merge
