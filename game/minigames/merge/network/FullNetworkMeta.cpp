/*
 * Lists under which name each field of the content is read and written. One `Fields` serves both
 * directions, so what the device keeps can be read back. The names are the format shared with the
 * backend and with content already kept, so renaming a member is harmless but changing a text here
 * is not.
 */
#include "game/minigames/merge/network/FullNetworkMeta.h"

namespace minigames::merge {

void VersionNetworkMeta::Fields(engine::Fields& f) { f("version", Version); }

void WeightedNetworkItem::Fields(engine::Fields& f) {
  f("itemMetaId", ItemMetaId);
  f("weight", Weight);
}

void GeneratorNetworkMeta::Fields(engine::Fields& f) {
  f("usages", Usages);
  f("generatedItem", GeneratedItem);
  f("cooldown", Cooldown);
  // Null when missing, which is not the same as 0: a missing cost counts as 1.
  f("energyConsumption", EnergyConsumption);
}

void DestructibilityNetworkMeta::Fields(engine::Fields& f) { f("price", Price); }

void LootNetworkMeta::Fields(engine::Fields& f) {
  // Kept as "ENERGY", not as a number, so the enumerators' names are part of the format.
  f("type", Type, FieldOption::EnumByName);
  f("amount", Amount);
}

void ApplicabilityNetworkMeta::Fields(engine::Fields& f) {
  // Kept as a number, 0 for the first, so here the enumerators' values must not change.
  f("operationType", OperationType);
  f("percentage", Percentage);
}

void ActivationNetworkMeta::Fields(engine::Fields& f) {
  f("duration", Duration);
  f("requiredItemMetaId", RequiredItemMetaId);
}

void ItemNetworkMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("smallIcon", SmallIcon);
  f("largeIcon", LargeIcon);
  // Null means that the item can't lie on the board, while a size of zero is refused by
  // `ResolveMetas`.
  f("size", Size);
  f("generatorConfig", GeneratorConfig);
  f("destructibilityConfig", DestructibilityConfig);
  f("lootConfig", LootConfig);
  f("applicabilityConfig", ApplicabilityConfig);
  f("activationConfig", ActivationConfig);
  f("inventoryPriority", InventoryPriority);
}

void SequenceNetworkMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("items", Items);
}

void OrderCompletionNetworkMeta::Fields(engine::Fields& f) {
  f("additionalOrderCapacity", AdditionalOrderCapacity);
  f("unlockedPoolBusinessId", UnlockedPoolBusinessId);
  f("unlockedBoxBusinessId", UnlockedBoxBusinessId);
}

// Boxes and pools share this record, so an order has both a number and a weight, whichever of them
// counts.
void OrderNetworkMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("number", Number);
  f("weight", Weight);
  f("owners", Owners);
  f("itemRequirements", ItemRequirements);
  f("itemRequirementSlotCount", ItemRequirementSlotCount);
  f("orderRewards", OrderRewards);
  f("rewardSlotCount", RewardSlotCount);
  f("completionConfig", CompletionConfig);
}

void OrderPoolNetworkMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("weightedOrders", WeightedOrders);
  f("orderHistoryDepth", OrderHistoryDepth);
}

void OrderBoxNetworkMeta::Fields(engine::Fields& f) {
  f("id", Id);
  f("orderSequence", OrderSequence);
  f("unlockedOnStart", UnlockedOnStart);
}

// The root of it all. The parts refer to each other by id alone, and `ResolveMetas` turns the ids
// into references.
void FullNetworkMeta::Fields(engine::Fields& f) {
  f("items", Items);
  f("sequences", Sequences);
  f("orderPools", OrderPools);
  f("orderBoxes", OrderBoxes);
}

}  // namespace minigames::merge
