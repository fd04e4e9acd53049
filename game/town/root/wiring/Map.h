#pragma once

#include "game/town/attractions/architect/IArhitector.h"
#include "game/town/map/purchasing/SharedTrade.h"

namespace town::wiring {

class Town;

// What the map tells others, and what they ask of it.
struct SharedMap : map::SharedTrade {
  Ref<Property<bool>> IsWaterEnabled = Share(true);
  Ref<Command<>> UpdateRiver = Share();

  Ref<attractions::IArhitector> Arhitector;
};

void AddArchitect(Town& town);
void AddRiver(Town& town);
void AddMap(Town& town);
void AddMapItemCard(Town& town);

}  // namespace town::wiring
