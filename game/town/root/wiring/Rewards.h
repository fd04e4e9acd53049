#pragma once

#include "game/data/loot/RewardType.h"
#include "game/town/root/wiring/Topic.h"

namespace town::wiring {

// How what the player gains is shown to them.
struct SharedRewards : Topic {
  Ref<Command<>> StopRewardFx = Share();
  Ref<Command<>> UpdatePinatas = Share();
  // Nobody listens, on purpose: anyone can write a link.
  Ref<Command<data::RewardMap>> GetRewardDeeplink = Share();
};

}  // namespace town::wiring
