#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"
#include "game/town/map/decors/editing/DecorEvents.h"
#include "game/town/map/decors/units/IDecorUnit.h"
#include "game/town/map/districts/progress/DistrictProgressShowEvent.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

// What follows an approved edit, with the input locked: the ground regrows, the camera comes, the district's badge
// fills and the reward flies. Whatever fails on the way, the player gets the town back.
class DecorFinalizeEditingLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IReadOnlyDecorUnits> DecorUnits;
    Observable<DecorEditingCompleteEvent> EditingComplete;
    Ref<Command<PurchaseRewardEvent>> ClaimPurchaseReward;
    std::function<Task<>(Ref<Transform> target, Vec3 offset)> FocusPurchased;
    Ref<Command<int64_t, std::optional<float>>> DecorsRefreshMap;
    Ref<Command<int64_t>> DecorClearMap;
    Ref<Command<>> MapItemPurchased;
    Ref<Command<>> OpenHud;
    Ref<Command<bool>> SetInputLocked;
    Ref<Command<NewDecorPlacedEvent>> NewDecorPlaced;
    std::function<Task<std::vector<IndicatorRefreshEvent>>()> GetIndicatorsRefreshTask;
    std::function<Task<>(DistrictProgressShowEvent)> GetShowDistrictProgressTask;
    Ref<Command<>> OnDecorPlaced;
    std::function<void()> DisableDecorEditMode;
  };

  explicit DecorFinalizeEditingLogic(Ctx ctx);

 private:
  Task<> FinalizeDecorPurchase(DecorEditingCompleteEvent edit);
  Task<std::vector<IndicatorRefreshEvent>> RefreshIndicators();
  void RegrowLeftDistricts(const DecorEditingCompleteEvent& edit, const std::vector<IndicatorRefreshEvent>& indicators);
  Task<> Present(Ref<IDecorUnit> unit, bool isPurchased, std::optional<IndicatorRefreshEvent> indicator);

  Ctx _ctx;
};

}  // namespace town::map
