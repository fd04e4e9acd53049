#pragma once

#include "game/data/loot/LootBundle.h"
#include "game/data/map/Meta.h"
#include "game/data/shop/ShopItemAppearanceData.h"

namespace data {

enum class ShopItemPurchaseStatus : uint8_t { LOCKED, CAN_BE_PURCHASED_FOR_POINTS, OPENED, PLACED };
BOOST_DESCRIBE_ENUM(ShopItemPurchaseStatus, LOCKED, CAN_BE_PURCHASED_FOR_POINTS, OPENED, PLACED)

// Loot that is sold as one item.
struct LootPackData {
  int64_t Id = 0;
  std::string BusinessId;
  std::string AssetKey;
  std::string Name;
  std::string Description;
  LootBundle Reward;

  void Fields(engine::Fields& f);
};

// One offer of the shop: something for the map, or a pack of loot, for points or for a currency.
struct ShopItemData {
  int64_t Id = 0;
  std::string Type;
  Ref<data::Meta> Meta;
  std::optional<LootPackData> LootPack;
  std::optional<double> GlintraPointsPrice;
  std::optional<GameCurrency> CurrencyPrice;
  ShopItemPurchaseStatus Status = ShopItemPurchaseStatus::LOCKED;
  std::vector<std::string> Labels;
  std::optional<ShopItemAppearanceData> Appearance;

  void Fields(engine::Fields& f);
};

}  // namespace data
