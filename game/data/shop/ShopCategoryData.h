/*
 * Groups the shop's items by category, for one category alone or for a dashboard of several.
 */
#pragma once

#include "game/data/shop/ShopItemData.h"

namespace data {

// These names are matched against the data, so they can't be renamed on this side alone.
enum class ShopCategoryType : uint8_t { PROMO, TOVNIK, CONTENT, TRANSACTIONAL, GLINTRA_POINTS, SECRET, DISTRICT };
BOOST_DESCRIBE_ENUM(ShopCategoryType, PROMO, TOVNIK, CONTENT, TRANSACTIONAL, GLINTRA_POINTS, SECRET, DISTRICT)

struct ShopCategoryData {
  ShopCategoryType Category = ShopCategoryType::PROMO;
  std::vector<ShopItemData> ShopItems;

  void Fields(engine::Fields& f);
};

// The first few items of each category.
struct ShopDashboardResponseData {
  std::vector<ShopCategoryData> Categories;

  void Fields(engine::Fields& f);
};

}  // namespace data
