/*
 * Rebuilds the whole row whenever it gets data: the old capsules go back, new ones come, and the
 * status decides whether they sway or give hints. A tap calls the hint first, if there is one, and
 * then tells the group's subscribers.
 */
#include "game/legacy/rewards/capsules/RewardGroupView.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"

namespace legacy {

COMPONENT(RewardGroupView)

void RewardGroupView::Fields(engine::Fields& f) {
  f("Layout", _layout);
  f("RewardSize", _rewardSize);
  f("MaxRewards", _maxRewards);
}

void RewardGroupView::SetData(Ctx ctx) {
  RewardBuilder::Despawn(*_layout);
  auto status = ctx.RewardData.Status;
  bool isClaimed = status == api::RewardStatus::Claimed, isAvailable = status == api::RewardStatus::Available;
  _rewards = RewardBuilder::Spawn(ctx.RewardData, _rewardSize, *_layout, isClaimed, _maxRewards);
  auto hint = isAvailable ? nullptr : ctx.OnRewardHint;
  for (auto& reward : _rewards) {
    reward->SetLively(isAvailable);
    // Set at each rebuild, as a capsule loses its callback in SetReward.
    reward->Clicked = OnBehalfOf(this, [this, hint](RewardType type, int count) {
      TryInvoke(hint, type, count);
      _onClick.OnNext();
    });
  }
}

}  // namespace legacy
