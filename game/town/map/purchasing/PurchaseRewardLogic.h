#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/purchasing/PurchaseConfig.h"
#include "game/town/rewards/RewardEvents.h"

namespace town::map {

// Where on the screen the experience starts, as seen from the item that brings it.
struct PurchaseRewardConfig final : Object {
  Vec2 VehicleAnchorOffset{0, 0};
  Vec2 CharacterAnchorOffset{0, 0};
  Vec2 DecorAnchorOffset{0, 0};

  void Fields(engine::Fields& f);
};

// Lets the experience of a bought item fly, and grants it when it arrives.
class PurchaseRewardLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<PurchaseRewardConfig> Config;
    Observable<PurchaseRewardEvent> ClaimPurchaseReward;
    Ref<Command<RewardFxSceneEvent>> PlayRewardFx;
    Ref<Command<RewardReceivedEvent>> RewardReceived;
  };

  explicit PurchaseRewardLogic(Ctx ctx);

 private:
  void ClaimPurchaseReward(const PurchaseRewardEvent& event);
  Vec2 GetAnchorOffset(const data::MapItem& item) const;

  Ctx _ctx;
};

}  // namespace town::map
