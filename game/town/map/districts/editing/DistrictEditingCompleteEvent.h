#pragma once

#include "game/data/map/MapItem.h"

namespace town::map {

// A district has been bought and stands on its spot.
struct DistrictEditingCompleteEvent {
  Ref<data::DistrictMapItem> MapItem;
  // The player has left the edit meanwhile, and keeps the screen that they have gone to.
  bool IsLate = false;
};

}  // namespace town::map
