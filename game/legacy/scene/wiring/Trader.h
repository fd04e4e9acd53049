#pragma once

#include "engine/streams/Collection.h"
#include "game/core/entity/Topic.h"
#include "game/legacy/trader/ExchangeOffer.h"

namespace legacy::wiring {

class RegionMap;

struct SharedTrader : Topic {
  Ref<Property<bool>> IsActive = Share();
  // The first is the one that the player is offered.
  Ref<Collection<ExchangeOffer>> Offers = Share();
  Ref<Property<bool>> HasOffers = Share();
  Ref<Property<bool>> HasEnoughCoins = Share();
  // Calls back when the camera has arrived at the ship.
  Ref<Command<std::function<void()>>> FocusOnSpot = Share();
  Ref<Command<>> ShowExchangeScreen = Share();
  Ref<Command<>> Exchange = Share();
  Ref<Command<>> ShowErrorScreen = Share();
};

void AddTrader(RegionMap& map);

}  // namespace legacy::wiring
