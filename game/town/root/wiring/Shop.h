#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/ShopItemCache.h"

namespace town::shop {
class ShopEntity;
}

namespace town::wiring {

class Town;

struct SharedShop : Topic {
  Ref<shop::ShopEntity> Root;

  Ref<Command<>> OpenShop = Share();
  Ref<Command<shop::ShopCategoryOpenEvent>> OpenShopCategories = Share();
  // By the item's id. The flag brings the counters and the back button along.
  Ref<Command<int64_t, shop::ShopNavigationSource, bool>> OpenShopCard = Share();
  // Lets the shop open at its start again, instead of where the last purchase was made.
  Ref<Command<>> ResetSavedPurchase = Share();

  // The cards of items, which the map shows, too.
  Ref<shop::IShopItemCache> ShopItemCache = New<shop::ShopItemCacheLogic>();
  Ref<Property<bool>> HasNewShopItems = Share();
};

void AddShop(Town& town);

}  // namespace town::wiring
