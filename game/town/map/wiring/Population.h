#pragma once

#include "game/town/population/trade/TradeServices.h"

namespace town::map::steps {

class Map;

// For people or for vehicles. In the developers' town the backend isn't asked.
population::TradeServices TradeIn(const Map& map, data::MapItemType type);

}  // namespace town::map::steps
