#pragma once

#include "engine/streams/Command.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::population {

// What the map gives to people and to vehicles, so that they can be bought and sold.
struct TradeServices {
  map::PurchaseServices Purchasing;
  Observable<Ref<data::MapItem>> SellMapItem;
  // They answer nothing, or false, when they have failed.
  std::function<Task<Ref<data::MapItem>>(int64_t shopItemId)> RequestPurchase;
  std::function<Task<bool>(int64_t mapItemId)> RequestSell;

  Ref<Command<bool>> SetInputLocked;
  std::function<void()> HideUi;
  Ref<Command<>> OpenHud;
  Ref<Command<map::PurchaseRewardEvent>> ClaimPurchaseReward;
  Ref<Command<>> MapItemPurchased;
  Ref<Command<>> MapItemSold;
};

}  // namespace town::population
