#pragma once

#include "game/core/entity/Topic.h"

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

}  // namespace legacy::wiring
