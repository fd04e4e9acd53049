#pragma once

#include "game/data/map/MapItem.h"

namespace town::map {

// A district has been bought and stands on its spot.
struct DistrictEditingCompleteEvent {
  Ref<data::DistrictMapItem> MapItem;
};

}  // namespace town::map
