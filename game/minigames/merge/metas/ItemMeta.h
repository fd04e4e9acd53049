#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/WeakRef.h"
#include "engine/math/Color.h"
#include "engine/math/Vector.h"
#include "game/minigames/merge/metas/ItemPicture.h"
#include "game/minigames/merge/network/FullNetworkMeta.h"

// What each item is. The `MetaPack` holds all of them; they refer to each other weakly, as chains and generators lead
// in circles.
namespace minigames::merge {

struct ItemMeta;
struct SequenceMeta;

// Something that a draw may bring, and how often it does.
struct WeightedItem {
  WeakRef<const ItemMeta> Item;
  float Weight = 0;
};

Ref<const ItemMeta> DrawItem(const std::vector<WeightedItem>& items);
// Up to so many different ones.
std::vector<Ref<const ItemMeta>> DrawItems(std::vector<WeightedItem> items, int count);

struct BoardMeta {
  // Columns and rows.
  IntVec2 Size{1, 1};
};

struct GeneratorMeta {
  uint32_t Usages = 0;
  std::vector<WeightedItem> GeneratedItems;
  // How long it recharges; nothing for one that is gone once it is used up.
  std::optional<TimeSpan> Cooldown;
  uint32_t EnergyConsumption = 1;
};

// A reward that is worth something by itself.
struct SpecialItemMeta {
  LootNetworkType Type = LootNetworkType::CURRENCY;
  int Amount = 0;
  Color RewardColor;
};

// A chest, which takes a while to open.
struct ActivationMeta {
  TimeSpan Time{};
};

struct GeneratorTimeBoosterMeta {
  // What it takes off a wait of this full length.
  TimeSpan ShareOf(TimeSpan fullTime) const {
    return std::chrono::duration_cast<TimeSpan>(fullTime * double(Percentage) / 100);
  }

  float Percentage = 0;
  Ref<ItemPicture> UiGeneratorSprite;
};

// What an item can come from, the highest first.
struct SourceGeneratorsMeta {
  std::vector<WeakRef<const ItemMeta>> ItemGenerators;
  // What makes lower items of its chain.
  std::vector<WeakRef<const ItemMeta>> SequenceGenerators;
};

struct ItemMeta final : Object {
  std::string Id;
  Ref<ItemPicture> SmallIconSprite, LargeIconSprite;
  // Nothing for what can't lie on the board.
  std::optional<BoardMeta> Board;
  std::optional<GeneratorMeta> Generator;
  // Without one it can't be sold.
  std::optional<uint32_t> SellPrice;
  std::optional<SpecialItemMeta> SpecialItem;
  std::optional<GeneratorTimeBoosterMeta> Booster;
  std::optional<ActivationMeta> Activation;
  // The lowest is taken out first.
  std::optional<int> InventoryPriority;
  // The chain that it belongs to, if any.
  Ref<const SequenceMeta> Sequence;
  SourceGeneratorsMeta SourceGenerators;
};

// A chain of items, lowest first. Two alike make the next one.
struct SequenceMeta final : Object {
  // Counted from 0. The item must belong to the chain.
  int GetLevel(std::string_view itemId) const;
  bool IsMaxLevel(std::string_view itemId) const { return GetLevel(itemId) + 1 == int(ItemMetas.size()); }
  Ref<const ItemMeta> GetNextItemOrNull(const ItemMeta& item) const;

  std::string Id;
  std::vector<WeakRef<const ItemMeta>> ItemMetas;
  Color VisualColor;
};

}  // namespace minigames::merge
