#pragma once

#include "game/town/root/wiring/Topic.h"
#include "game/town/shop/ShopEvents.h"

namespace town::wiring {

struct SharedShop : Topic {
  Ref<Command<shop::ShopCategoryOpenEvent>> OpenShopCategories = Share();
  // By the item's id. The flag brings the counters and the back button along.
  Ref<Command<int64_t, shop::ShopNavigationSource, bool>> OpenShopCard = Share();
};

}  // namespace town::wiring
