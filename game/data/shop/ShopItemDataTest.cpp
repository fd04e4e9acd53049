/*
 * Checks that optional parts of a shop item are filled only when the JSON has them, with one
 * vehicle and one loot pack.
 */
#include "game/data/shop/ShopItemData.h"

#include "engine/data/Records.h"

namespace data {

TEST(ShopItemData, HasOnlyThePartsThatTheBackendSent) {
  auto items = FromJsonText<std::vector<ShopItemData>>(R"([
      {"id": 1, "meta": {"type": "VEHICLE"}, "currencyPrice": {"value": 0, "type": "BIRDS"}, "glintraPointsPrice": null,
       "appearance": {"videoOffset": {"large": {"zoom": 1.5}}, "purchaseButton": {"title": "Drive"}}},
      {"id": 2, "meta": null, "lootPack": {"reward": {"stars": 3}}, "glintraPointsPrice": 0, "status": "OPENED"}])");

  auto &car = items.at(0), &pack = items.at(1);
  // The amount is 0, yet the price counts as present.
  EXPECT_TRUE(AsVehicle(car.Meta) && car.CurrencyPrice);
  EXPECT_FALSE(car.GlintraPointsPrice || car.LootPack || car.Appearance.value().PurchaseButton.value().LockedState);
  // 1.5 has an exact binary form, so plain equality holds.
  EXPECT_EQ(car.Appearance->VideoOffset.at(VideoOffsetType::large).Zoom, 1.5f);
  EXPECT_EQ(pack.LootPack.value().Reward.DailyStars, 3);
  // An empty optional would not equal 0.0, so this also proves that the price is present.
  EXPECT_EQ(pack.GlintraPointsPrice, 0.0);
  EXPECT_FALSE(pack.Meta || pack.CurrencyPrice || pack.Appearance);
}

}  // namespace data
