#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/missions/daily/UserEverydayRewards.h"
#include "game/town/rewards/RewardEvents.h"

namespace network {
class INetworkClient;
}
namespace town {
class WaitSign;
}

namespace town::missions {

// The week of everyday rewards as the backend told it last.
class DailyRewardsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    Ref<town::WaitSign> WaitSign;
    // Where the gift is claimed.
    std::function<bool()> IsListShown;
    // Until the backend has told the week.
    data::EverydayRewardAvailability InitialAvailability = data::EverydayRewardAvailability::NOT_AVAILABLE;
  };

  explicit DailyRewardsLogic(Ctx ctx);

  const UserEverydayRewards& Week() const { return _week; }
  Observable<> Changed() const { return _changed; }

  // Who has seen no week yet hears of a failure. Otherwise it stays as it was until there is an answer.
  Task<bool> UpdateDays();
  // Shows today's reward if the backend grants it.
  Task<> ClaimReward();

 private:
  Task<bool> Ask(Ref<network::INetworkClient> client);

  Ctx _ctx;
  UserEverydayRewards _week;
  Ref<Command<>> _changed = AddTo(this, New<Command<>>());
  // Grows with each read and each claim, which makes the answers to earlier reads void.
  int _version = 0, _askers = 0;
  bool _isClaiming = false;
};

}  // namespace town::missions
