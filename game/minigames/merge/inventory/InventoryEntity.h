#pragma once

#include "engine/streams/Collection.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/metas/MetaPack.h"

namespace minigames::merge {

class IAnalyticsSender;

// The items that wait off the board, in a stack without an end.
class InventoryEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<const MetaPack> Metas;
    // The ids of what was in it, next one first.
    std::vector<std::string> Save;
    Ref<IAnalyticsSender> Analytics;
    std::function<void()> PlaySoundItemTake;
  };

  explicit InventoryEntity(Ctx ctx);

  // The last one is the next to be taken.
  const Ref<Collection<Ref<const ItemMeta>>>& InventoryItems() const { return _items; }
  // Nothing when it is empty.
  Ref<const ItemMeta> Peek() const { return _items->Count() > 0 ? _items->Items().back() : nullptr; }

  void Put(Ref<const ItemMeta> item);
  bool Take();

 private:
  void Insert(Ref<const ItemMeta> item);

  Ctx _ctx;
  Ref<Collection<Ref<const ItemMeta>>> _items;
};

}  // namespace minigames::merge
