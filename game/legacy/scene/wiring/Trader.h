#pragma once

#include "game/core/entity/Topic.h"

namespace legacy::wiring {

class RegionMap;

struct SharedTrader : Topic {
  Ref<Property<bool>> IsActive = Share();
  Ref<Property<bool>> HasOffers = Share();
  Ref<Property<bool>> HasEnoughCoins = Share();
  // Calls back when the camera has arrived at the ship.
  Ref<Command<std::function<void()>>> FocusOnSpot = Share();
  Ref<Command<>> ShowExchangeScreen = Share();
  Ref<Command<>> Exchange = Share();
  Ref<Command<>> ShowErrorScreen = Share();
};

}  // namespace legacy::wiring
