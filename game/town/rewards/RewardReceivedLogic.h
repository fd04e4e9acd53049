#pragma once

#include "engine/streams/Observable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/rewards/RewardEvents.h"

namespace town {

// Books the rewards that features have handed to the player.
class RewardReceivedLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<RewardReceivedEvent> RewardReceived;
    std::function<void(data::RewardType, int)> AddResource;
    std::function<void(std::vector<data::RewardType>)> SyncResources;
  };

  explicit RewardReceivedLogic(Ctx ctx);

 private:
  void HandleRewardReceived(const RewardReceivedEvent& event);

  Ctx _ctx;
};

}  // namespace town
