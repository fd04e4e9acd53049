#pragma once

#include "game/town/root/wiring/Topic.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/ShopItemCache.h"

namespace town::shop {
class CardSetupLogic;
}

namespace town::wiring {

struct SharedShop : Topic {
  Ref<Command<shop::ShopCategoryOpenEvent>> OpenShopCategories = Share();
  // By the item's id. The flag brings the counters and the back button along.
  Ref<Command<int64_t, shop::ShopNavigationSource, bool>> OpenShopCard = Share();

  // The cards of items, which the map shows, too.
  Ref<shop::IShopItemCache> ShopItemCache = New<shop::ShopItemCacheLogic>();
  Ref<shop::CardSetupLogic> Cards;
  Ref<Command<>> OpenShop = Share();
  Ref<Property<bool>> HasNewShopItems = Share();
};

void AddShopCards(Town& town);

}  // namespace town::wiring
