/*
 * Ties a shop category and the dashboard's list to their keys; categories go by enumerator name.
 */
#include "game/data/shop/ShopCategoryData.h"

namespace data {

void ShopCategoryData::Fields(engine::Fields& f) {
  f("category", Category, FieldOption::EnumByName);
  f("shopItems", ShopItems);
}

void ShopDashboardResponseData::Fields(engine::Fields& f) { f("categories", Categories); }

}  // namespace data
