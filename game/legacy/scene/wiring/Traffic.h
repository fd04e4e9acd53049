#pragma once

#include "game/core/entity/Topic.h"

namespace legacy {
class CharacterProducts;
}

namespace legacy::wiring {

class RegionMap;

struct SharedTraffic : Topic {
  // By its id, when a vehicle was sold.
  Ref<Command<int64_t>> SellProduct = Share();
  // Has the camera go to a vehicle.
  Ref<Command<Ref<Transform>>> FocusVehicle = Share();

  Ref<CharacterProducts> Characters;
};

void AddTraffic(RegionMap& map);
// They walk beside the roads, which must be there first.
void AddCharacters(RegionMap& map);

}  // namespace legacy::wiring
