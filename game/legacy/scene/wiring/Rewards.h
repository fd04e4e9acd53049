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
};

void AddRewards(RegionMap& map);

}  // namespace legacy::wiring
