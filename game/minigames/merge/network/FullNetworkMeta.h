#pragma once

#include "game/minigames/merge/grid/Coord.h"

// The content of the game as the backend describes it and the device keeps it. `ResolveMetas` makes metas of it.
namespace minigames::merge {

struct VersionNetworkMeta {
  std::string Version;

  void Fields(engine::Fields& f);
};

struct WeightedNetworkItem {
  std::string ItemMetaId;
  float Weight = 0;

  void Fields(engine::Fields& f);
};

struct GeneratorNetworkMeta {
  uint32_t Usages = 0;
  std::vector<WeightedNetworkItem> GeneratedItem;
  // Without it the generator is gone once it is used up.
  std::optional<TimeSpan> Cooldown;
  // 1 if it isn't told.
  std::optional<uint32_t> EnergyConsumption;

  void Fields(engine::Fields& f);
};

struct DestructibilityNetworkMeta {
  uint32_t Price = 0;

  void Fields(engine::Fields& f);
};

enum class LootNetworkType { CURRENCY, ENERGY };
BOOST_DESCRIBE_ENUM(LootNetworkType, CURRENCY, ENERGY)

struct LootNetworkMeta {
  LootNetworkType Type = LootNetworkType::CURRENCY;
  int Amount = 0;

  void Fields(engine::Fields& f);
};

enum class OperationType { GENERATOR_RESTORE_BOOST };
BOOST_DESCRIBE_ENUM(OperationType, GENERATOR_RESTORE_BOOST)

struct ApplicabilityNetworkMeta {
  merge::OperationType OperationType = merge::OperationType::GENERATOR_RESTORE_BOOST;
  // The part of the full time that one booster takes off.
  std::optional<float> Percentage;

  void Fields(engine::Fields& f);
};

struct ActivationNetworkMeta {
  TimeSpan Duration{};
  std::string RequiredItemMetaId;

  void Fields(engine::Fields& f);
};

struct ItemNetworkMeta {
  std::string Id;
  std::string SmallIcon, LargeIcon;
  // Without it the item can't lie on the board.
  std::optional<Coord> Size;
  std::optional<GeneratorNetworkMeta> GeneratorConfig;
  std::optional<DestructibilityNetworkMeta> DestructibilityConfig;
  std::optional<LootNetworkMeta> LootConfig;
  std::optional<ApplicabilityNetworkMeta> ApplicabilityConfig;
  std::optional<ActivationNetworkMeta> ActivationConfig;
  std::optional<int> InventoryPriority;

  void Fields(engine::Fields& f);
};

// A chain: the ids of its items, lowest first.
struct SequenceNetworkMeta {
  std::string Id;
  std::vector<std::string> Items;

  void Fields(engine::Fields& f);
};

struct OrderCompletionNetworkMeta {
  std::optional<int> AdditionalOrderCapacity;
  std::string UnlockedPoolBusinessId, UnlockedBoxBusinessId;

  void Fields(engine::Fields& f);
};

struct OrderNetworkMeta {
  std::string Id;
  // Its place in a box.
  int Number = 0;
  // Its weight in a pool.
  float Weight = 0;
  std::vector<std::string> Owners;
  std::vector<WeightedNetworkItem> ItemRequirements;
  int ItemRequirementSlotCount = 0;
  std::vector<WeightedNetworkItem> OrderRewards;
  int RewardSlotCount = 0;
  std::optional<OrderCompletionNetworkMeta> CompletionConfig;

  void Fields(engine::Fields& f);
};

struct OrderPoolNetworkMeta {
  std::string Id;
  std::vector<OrderNetworkMeta> WeightedOrders;
  int OrderHistoryDepth = 0;

  void Fields(engine::Fields& f);
};

struct OrderBoxNetworkMeta {
  std::string Id;
  std::vector<OrderNetworkMeta> OrderSequence;
  bool UnlockedOnStart = false;

  void Fields(engine::Fields& f);
};

struct FullNetworkMeta {
  std::vector<ItemNetworkMeta> Items;
  std::vector<SequenceNetworkMeta> Sequences;
  std::vector<OrderPoolNetworkMeta> OrderPools;
  std::vector<OrderBoxNetworkMeta> OrderBoxes;

  void Fields(engine::Fields& f);
};

}  // namespace minigames::merge
