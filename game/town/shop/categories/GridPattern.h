#pragma once

#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/categories/CategoriesConfig.h"

namespace town::shop {

// The templates of as many rows as these cards fill. Large and small cards take turns, in another rhythm for what the
// player has obtained.
std::vector<Ref<GridCellUiView>> RowsFor(const CategoriesConfig& config, ShopCategory category, size_t cardCount,
                                         bool isObtained);

}  // namespace town::shop
