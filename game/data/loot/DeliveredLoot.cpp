/*
 * Maps granted loot to its JSON keys and adds two loots into one, so that the common part and the
 * subscribers' part of a level can be counted together.
 */
#include "game/data/loot/DeliveredLoot.h"

#include "game/data/loot/LootLists.h"

namespace data {

void DeliveredLoot::Fields(engine::Fields& f) {
  f("experience", Experience);
  f("glintraPoints", GlintraPoints);
  f("actionPoints", ActionPoints);
  // These are objects with a type and an id, so the option for enum names stands in
  // Match3Item::Fields and not here.
  f("match3Items", Match3Items);
  f("externalLootPieces", ExternalLootPieces);
  f("promocodes", Promocodes);
  f("currencies", Currencies);
  f("shopItemIds", ShopItemIds);
}

void CompositeDeliveredLoot::Fields(engine::Fields& f) {
  f("commonPart", CommonPart);
  f("bonusGlintraPart", BonusGlintraPart, FieldOption::NullIsMissing);
}

// Amounts are summed and pieces appended, but shop item ids are united: {7, 7} and {8} give {7,
// 8}.
DeliveredLoot operator+(const DeliveredLoot& lhs, const DeliveredLoot& rhs) {
  return {
      .Experience = lhs.Experience + rhs.Experience,
      .GlintraPoints = lhs.GlintraPoints + rhs.GlintraPoints,
      .ActionPoints = {lhs.ActionPoints.Points + rhs.ActionPoints.Points},
      .Match3Items = Joined(lhs.Match3Items, rhs.Match3Items),
      .ExternalLootPieces = Joined(lhs.ExternalLootPieces, rhs.ExternalLootPieces),
      .Promocodes = Joined(lhs.Promocodes, rhs.Promocodes),
      .Currencies = CombineCurrencies(lhs.Currencies, rhs.Currencies),
      .ShopItemIds = United(lhs.ShopItemIds, rhs.ShopItemIds),
  };
}

}  // namespace data
