#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/products/RoamerProducts.h"

namespace legacy::wiring {

class RegionMap;

struct SharedTraffic : Topic {
  // By its id, when a vehicle was sold.
  Ref<Command<int64_t>> SellProduct = Share();
  // Has the camera go to a vehicle.
  Ref<Command<Ref<Transform>>> FocusVehicle = Share();
};

// For all that moves over the map.
RoamerProducts::Services RoamersOf(const RegionMap& map);

void AddTraffic(RegionMap& map);

}  // namespace legacy::wiring
