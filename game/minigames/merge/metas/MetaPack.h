#pragma once

#include "game/minigames/merge/metas/OrdersMeta.h"

namespace minigames::merge {

struct RootConfigPack;

// All that the game's content says. It is made once, by `ResolveMetas`, and only read from then on.
struct MetaPack final : Object {
  // Nothing for an unknown id.
  Ref<const ItemMeta> FindItem(const std::string& id) const;

  tsl::ordered_map<std::string, Ref<const ItemMeta>> Items;
  tsl::ordered_map<std::string, Ref<const SequenceMeta>> Sequences;
  OrdersMeta Orders;
};

// The pictures that go with the content, by the names that it gives them.
struct MetaLooks {
  Ref<const RootConfigPack> Config;
  std::map<std::string, Ref<ItemPicture>> ItemSmallSprites, ItemLargeSprites;
  // Told what is wrong with the looks alone.
  std::function<void(std::string)> ShowValidationWarning;
};

// Throws `BadData` for content that can't be played. It names the place: "items[ParkGen3].generator.usages is 0".
Ref<const MetaPack> ResolveMetas(const FullNetworkMeta& content, const MetaLooks& looks);

}  // namespace minigames::merge
