#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::map::steps {

class Map;

// Buying, placing, moving and selling.
struct SharedEditing : Topic {
  PurchaseServices Purchasing;
  Ref<Command<PurchaseRewardEvent>> ClaimPurchaseReward = Share();

  // Between the editors and their panel.
  Ref<Command<MapEditUiConfig>> ShowEditingUi = Share();
  Ref<Command<>> OnDistrictPlaceSelected = Share();
  Ref<Command<>> OnDecorPlaced = Share();
};

void LockInputWhileConfirming(Map& map);
void AddPurchasing(Map& map);
void AddDevPurchasePanel(Map& map);
// These, too, are only there in the developers' town.
void AddDeveloperTools(Map& map);

}  // namespace town::map::steps
