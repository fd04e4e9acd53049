#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"

namespace legacy::wiring {

class RegionMap;

struct SharedRewards : Topic {
  // Lets what the player has claimed on the map fly from there to its counter.
  Ref<Command<RewardVfxSpawnParams>> PlayRewardVfx = Share();
  // The same for what a menu gives, from the middle of the screen.
  Ref<Command<RewardCounts>> ShowRewards = Share();
  // What brings the counter of a kind up to date once so many have arrived there. Nothing for a kind without a counter.
  std::function<std::function<void()>(ui::zorvik::RewardType, int count)> GetCounterRefreshAction;
};

void AddRewards(RegionMap& map);

}  // namespace legacy::wiring
