#pragma once

#include "engine/streams/Dictionary.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/attractions/Pinatas.h"
#include "game/town/attractions/bubbles/BubbleConfig.h"
#include "game/town/attractions/bubbles/GetRewardRandom.h"
#include "game/town/rewards/LootFlights.h"

namespace analytics {
class ITallyxAnalytics;
}

namespace town::attractions {

// Hides the prizes of a pinata in mystery bubbles over the characters. A tap brings a prize or only a face, and then
// another bubble, until the prizes are used up; when the backend has more, the bubbles are back.
class TovnikBubblesReward final : public BaseDisposable {
 public:
  static constexpr auto PinataId = "tovnik-bubbles-reward";

  struct Ctx {
    Ref<Command<BubbleConfig>> ShowBubble;
    Observable<Ref<BubbleTarget>> BubbleHidden;
    Ref<ReadOnlyDictionary<int64_t, Ref<Transform>>> CharactersTransforms;
    GetPinataFunction GetPinata;
    GetPinataRewardFunction GetReward;
    LootFlights Loot;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
  };

  explicit TovnikBubblesReward(Ctx ctx);

 private:
  Task<> RefreshPinata();
  void UpdatePinata(const data::PinataAvalibility& pinata);
  void RefreshWhenPrizesAreBack(double pauseIfDue);

  bool TryShowBubble();
  void OnBubbleLost();
  Task<> OnBubbleHidden(Ref<BubbleTarget> target);
  void ShowEmotion(const Ref<BubbleTarget>& target);
  void GivePrize(const Ref<BubbleTarget>& target, const data::RewardMap& loot);

  Ctx _ctx;
  int _maxTargets = 0;
  int _availableRewards = 0;
  DateTime _availableRewardTime;
  // Also those that have only been asked for.
  int _bubblesInScene = 0;
  GetRewardRandom<bool> _rewardRandom;
  Ref<SerialDisposable> _refreshTimer, _retryTimer;
};

}  // namespace town::attractions
