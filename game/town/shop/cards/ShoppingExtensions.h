#pragma once

#include "game/data/shop/ShopCategoryData.h"
#include "game/town/partners/PartnersConfig.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"

// From what the backend says of an item to what the shop shows of it.

namespace town::shop::ShoppingExtensions {

// Nothing for an item that can't be shown; the log tells why.
std::optional<CardData> TryConvertOrLog(const data::ShopItemData& item);
// Those that can be shown, in their order.
std::vector<CardData> ConvertAll(const std::vector<data::ShopItemData>& items);

ShopCategory ToShopCategory(data::ShopCategoryType type);
// Nothing for `None`.
std::optional<data::ShopCategoryType> TryConvert(ShopCategory category);
std::optional<ShopCurrency> TryConvertToShopCurrency(data::GameCurrencyType type);
CardPartner ToCardPartner(data::PartnerCategory partner);
// Nothing for `None`.
const PartnerLook* FindLook(const PartnersConfig& looks, CardPartner partner);

// As the player's language writes numbers.
std::string FormatPrice(double price);

// The share of a whole district that a decor completes, from 0 to 1.
float GetDistrictProgress(const data::ShopItemData& item);

}  // namespace town::shop::ShoppingExtensions
