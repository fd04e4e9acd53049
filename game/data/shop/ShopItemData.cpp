/*
 * Ties a shop item and its loot pack to their keys.
 */
#include "game/data/shop/ShopItemData.h"

namespace data {

void LootPackData::Fields(engine::Fields& f) {
  f("id", Id);
  f("businessId", BusinessId);
  f("assetKey", AssetKey);
  f("name", Name);
  f("description", Description);
  f("reward", Reward);
}

void ShopItemData::Fields(engine::Fields& f) {
  f("id", Id);
  f("type", Type);
  f("meta", Meta);
  f("lootPack", LootPack);
  // A null or absent price leaves this empty, which differs from 0, a price that is there.
  f("glintraPointsPrice", GlintraPointsPrice);
  f("currencyPrice", CurrencyPrice);
  f("status", Status, FieldOption::EnumByName);
  f("labels", Labels);
  f("appearance", Appearance);
}

}  // namespace data
