#pragma once

#include "game/core/entity/Topic.h"
#include "game/data/map/MapItem.h"
#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

// Buying, placing, moving and selling, between the map and the rest of the town.
struct SharedTrade : core::Topic {
  Ref<Property<bool>> IsDistrictEditMode = Share();
  Ref<Property<bool>> IsDecorEditMode = Share();
  // While the backend is asked about an edit, and while the model of what is bought is on its way.
  Ref<Property<bool>> IsAwaitConfirm = Share();
  Ref<Property<bool>> IsAwaitDownload = Share();

  Ref<Command<PurchaseConfig>> PurchaseMapItem = Share();
  Ref<Command<DistrictEditingCompleteEvent>> DistrictEditingComplete = Share();
  Ref<DistrictCounts> PlacedDistrictTypes = Share();

  Ref<Command<Ref<data::MapItem>>> MapItemClick = Share();
  Ref<Command<Ref<data::MapItem>>> SellMapItem = Share();
  Ref<Command<Ref<data::MapItem>>> MoveMapItem = Share();
  Ref<Command<>> MapItemPurchased = Share();
  Ref<Command<>> MapItemSold = Share();
};

}  // namespace town::map
