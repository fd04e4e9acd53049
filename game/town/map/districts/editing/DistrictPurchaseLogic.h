/*
 * Declares the link between the purchase flow and the district edit, with all that it needs passed
 * in through Ctx.
 */
#pragma once

#include "game/town/map/districts/editing/DistrictEditingEntity.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/map/items/IMapItemsProvider.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::map {

// Takes the purchase of a district from its request, through the edit panel and the backend, to its reward.
class DistrictPurchaseLogic final : public BaseDisposable {
 public:
  struct Ctx {
    PurchaseServices Purchasing;
    std::function<Task<Ref<data::MapItem>>(int64_t shopItemId, IntVec2 spot)> RequestPurchase;
    // When this is a DevMapItemProvider, RequestPurchase below is not called, and a random
    // district is the answer.
    Ref<IMapItemsProvider> MapItems;
    Ref<IReadOnlyDistrictUnits> DistrictUnits;
    Ref<DistrictEditingEntity> Editing;
    std::function<void(const MapEditUiConfig&)> ShowEditingUi;

    // Has to carry the events of the command that Editing executes, or an approved purchase never
    // gets to Finalize.
    Observable<DistrictEditingCompleteEvent> EditingComplete;
    Ref<Command<PurchaseRewardEvent>> ClaimPurchaseReward;
    Ref<Command<int64_t>> DistrictsRefreshMap;
    Ref<Command<>> OpenHud;
    Ref<Command<>> MapItemPurchased;
  };

  explicit DistrictPurchaseLogic(Ctx ctx);

 private:
  void StartEditing(const PurchaseConfig& purchase);
  Task<Ref<data::MapItem>> RequestPurchase(int64_t shopItemId);
  void Finalize(const DistrictEditingCompleteEvent& event);

  Ctx _ctx;
  // Its callbacks capture this object, which therefore owns it and disposes of it.
  Ref<PurchaseFlow> _flow;
};

}  // namespace town::map
