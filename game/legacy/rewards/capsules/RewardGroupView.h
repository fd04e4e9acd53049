#pragma once

#include "engine/streams/Subject.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/view/UiComponent.h"

namespace legacy {

class RewardCapsule;

// The reward of a level: a capsule for each kind, side by side. Those that the player can claim sway, all others
// explain themselves when they are tapped.
class RewardGroupView final : public UiComponent {
 public:
  struct Ctx {
    api::RewardData RewardData;
    // Gets the kind and its count.
    std::function<void(api::RewardType, int)> OnRewardHint;
  };

  void Fields(engine::Fields& f) override;

  void SetData(Ctx ctx);
  // Any of them was tapped.
  Observable<> OnClick() const { return _onClick; }

  const std::vector<Ref<RewardCapsule>>& Rewards() const { return _rewards; }

 private:
  // As wide as they are.
  Ref<RectTransform> _layout;
  Vec2 _rewardSize{63, 90};
  int _maxRewards = std::numeric_limits<int>::max();
  std::vector<Ref<RewardCapsule>> _rewards;
  Subject<> _onClick{this};
};

}  // namespace legacy
