#pragma once

#include "game/core/entity/Topic.h"

namespace legacy::wiring {

class RegionMap;

// What rewards whoever looks around on the map.
struct SharedAttractions : Topic {
  // Whether somebody carries a present, and that the player has been told about these.
  Ref<Property<bool>> HasTovnikRewardPinata = Share();
  Ref<Command<>> OnTovnikRewardOnboardingClosed = Share();
};

// The presents that people carry, once the player is known.
void AddPinatas(RegionMap& map);
// He is there in winter.
void AddSnowman(RegionMap& map);

}  // namespace legacy::wiring
