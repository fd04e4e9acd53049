#pragma once

#include "engine/scene/Transform.h"
#include "game/data/map/MapItem.h"

namespace town::map {

// The id of an item that is being bought, until the backend has given it a real one.
inline constexpr int64_t TempItemId = -1;

// Asks for an item of the shop to be bought and put on the map.
struct PurchaseConfig {
  // Its kind decides who takes the request.
  Ref<data::Meta> Meta;
  int64_t ShopItemId = 0;
  std::function<void()> OnPurchaseConfirmed;
  // Asked until the backend has answered: the player may have gone elsewhere. Without it, the purchase goes on wherever
  // they are, as that of a guided step does.
  std::function<bool()> IsWanted;
  // For a district: the panel has no way back.
  bool NoCancel = false;
  // For a decor: the share of its district's completion that it brings.
  float DistrictProgress = 0;
};

// Asks for the experience of an item that has just been bought.
struct PurchaseRewardEvent {
  // Where the effect starts; without it, in the middle of the screen.
  Ref<Transform> Target;
  Ref<data::MapItem> MapItem;
  std::function<void()> OnComplete;
};

}  // namespace town::map
