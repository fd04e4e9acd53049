#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/events/onboarding/OnboardEvent.h"
#include "game/legacy/events/onboarding/OnboardStep.h"

namespace legacy {
class DistrictMining;
}

namespace legacy::wiring {

class RegionMap;

struct SharedDistricts : Topic {
  // What the regions earn, and how far they have come.
  Ref<DistrictMining> Mining;
  // Not before a newcomer has been told what terminals are.
  Ref<Property<bool>> TerminalsTapAllowed = Share();
};

void AddDistricts(RegionMap& map);
// Where the player sees it and claims what there is: a card for each region, and the terminals on the map.
void AddDistrictCards(RegionMap& map);
void AddTerminals(RegionMap& map);
// The lesson on terminals. Without them it is over at once, so that the next one can come.
Ref<IGameEvent> MakeDistrictsLesson(RegionMap& map, OnboardEvent::Ctx ctx, OnboardStep step);

}  // namespace legacy::wiring
