/*
 * Keeps the stack in a collection whose back is the top, so taking works at the end while `Insert`
 * looks for the place by priority. Loading uses `Insert` directly, so restored items aren't
 * reported to analytics as newly put in.
 */
#include "game/minigames/merge/inventory/InventoryEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"

namespace minigames::merge {

InventoryEntity::InventoryEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _items(AddTo(this, New<Collection<Ref<const ItemMeta>>>())) {
  // The save begins with the top, so it is read backwards to fill the stack from the bottom. Ids
  // without a meta are dropped.
  for (auto id = _ctx.Save.rbegin(); id != _ctx.Save.rend(); ++id) {
    if (auto item = _ctx.Metas->FindItem(*id)) Insert(item);
  }
}

void InventoryEntity::Put(Ref<const ItemMeta> item) {
  Insert(item);
  _ctx.Analytics->SendPutToInventory(item->Id, _items->Count());
}

bool InventoryEntity::Take() {
  auto taken = Peek();
  if (!taken) return false;
  _items->RemoveAt(_items->Count() - 1);
  auto next = Peek();
  _ctx.Analytics->SendTakeFromInventory(taken->Id, next ? std::optional(next->Id) : std::nullopt, _items->Count());
  TryInvoke(_ctx.PlaySoundItemTake);
  return true;
}

// Above all with a higher number, as the lowest is taken first. Who has none goes on top.
void InventoryEntity::Insert(Ref<const ItemMeta> item) {
  auto& items = _items->Items();
  // With priorities 5 and 3 in the stack, a 4 goes before the 3, giving 5, 4, 3. Equals aren't
  // passed, so the newer one is taken first.
  auto above = std::ranges::find_if(items, [&](auto& other) {
    return other->InventoryPriority && item->InventoryPriority && *other->InventoryPriority < *item->InventoryPriority;
  });
  _items->Insert(int(above - items.begin()), item);
}

}  // namespace minigames::merge
