#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/core/entity/Topic.h"

namespace legacy::wiring {

class RegionMap;

struct SharedAccount : Topic {
  // What a menu has given to the player. It may hold promo codes.
  Ref<Command<api::RewardData>> RewardClaimed = Share();
};

// The player's own page, their promo codes, and the cards of what they own.
void AddAccount(RegionMap& map);

}  // namespace legacy::wiring
