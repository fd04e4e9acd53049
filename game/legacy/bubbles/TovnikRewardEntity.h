#pragma once

#include "engine/streams/Dictionary.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/bubbles/IBubbleTarget.h"
#include "game/legacy/pinatas/PinataRequests.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"
#include "game/ui/bubbles/BubbleParams.h"

namespace analytics {
class ITallyxAnalytics;
}

namespace legacy {

class BubbleTargetProviderEntity;
class BubbleTargetRequest;

// Lets some of the map's people carry presents, of which a few have something in them. As long as the pinata behind
// them gives, others come for those that were tapped.
class TovnikRewardEntity final : public BaseDisposable {
 public:
  static constexpr auto PinataId = "tovnik-bubbles-reward";

  struct Ctx {
    Ref<Command<ui::bubbles::ShowBubbleParams>> ShowBubble;
    Ref<Command<ui::bubbles::HideBubbleParams>> HideBubble;
    Observable<Ref<IBubbleTarget>> BubbleTapPerform;
    Ref<BubbleTargetProviderEntity> BubbleTargetProvider;
    // The views of a present, and of what somebody says whose present was empty.
    std::vector<std::string> BubbleViewKeys, FailBubbleViewKeys;

    Ref<ReadOnlyDictionary<std::string, data::PinataAvalibility>> AllPinatas;
    std::function<Task<std::optional<data::PinataAvalibility>>(std::string id)> GetPinataTask;
    std::function<Task<std::optional<PinataClaimRewardNetworkData>>(std::string id)> ClaimPinataRewardTask;

    Ref<Command<RewardVfxSpawnParams>> PlayRewardVfx;
    std::function<std::function<void()>(api::RewardType, int count)> GetCounterRefreshAction;
    // Hears what the player has got.
    Ref<Command<api::RewardData>> RewardClaimed;

    // Is set here: whether there are presents to be found.
    Ref<Property<bool>> HasTovnikRewardPinata;
    // Somebody has explained them, and now the player is shown one.
    Observable<> OnOnboardingClosed;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
  };

  explicit TovnikRewardEntity(Ctx ctx);

 private:
  struct Present {
    std::string BubbleId;
    bool HasReward = false;
  };

  void OnDispose() override { WithdrawRequest(); }

  Task<> UpdateRewards();
  void UpdateRewards(const data::PinataAvalibility& pinata);
  void ScheduleNextRewardsUpdate(DateTime nextRewardTime);

  void UpdateBubbles();
  void PlaceBubbles();
  int WantedBubbles() const;
  void WithdrawRequest();
  void ShowPresent(const Ref<IBubbleTarget>& target);
  void HideAllBubbles();
  // Gives a reward to the first who has none, unless enough of them have one.
  bool TryMoveReward();

  Task<> HandleTapPerformed(Ref<IBubbleTarget> target);
  // Answers whether there was one to take.
  bool TakePresent(const Ref<IBubbleTarget>& target);
  Task<std::optional<api::RewardData>> ClaimReward();
  Task<> ShowRewardAnimation(Ref<IBubbleTarget> target, api::RewardData reward);
  Task<> ShowFailBubble(Ref<IBubbleTarget> target);
  void HandleOnboardingClosed();

  Ctx _ctx;
  // In the order in which they came.
  tsl::ordered_map<Ref<IBubbleTarget>, Present> _allTargets;
  int _actorsInvolved = 0, _activatableActors = 0, _rewardsAvailable = 0;
  Ref<BubbleTargetRequest> _targetRequest;
  // One at a time is asked about.
  bool _lockBubbleTap = false;
  Ref<SerialDisposable> _nextUpdateTimer, _waitForTargets;
};

}  // namespace legacy
