/*
 * Binds the bundle to its JSON keys, with the boosters as a plain list of names and the daily
 * stars under "stars".
 */
#include "game/data/loot/LootBundle.h"

namespace data {

void LootBundle::Fields(engine::Fields& f) {
  f("experience", Experience);
  f("glintraPoints", GlintraPoints);
  f("currencies", Currencies);
  f("actionPoints", ActionPoints);
  f("match3Items", Match3Items, FieldOption::EnumByName);
  f("externalLootPieces", ExternalLootPieces);
  f("promocodes", Promocodes);
  f("shopItemIds", ShopItemIds);
  f("stars", DailyStars);
}

}  // namespace data
