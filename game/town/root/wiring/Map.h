#pragma once

#include "game/core/entity/Topic.h"
#include "game/data/map/MapItem.h"
#include "game/town/attractions/architect/IArhitector.h"
#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::wiring {

class Town;

// What the map tells others, and what they ask of it.
struct SharedMap : Topic {
  Ref<Property<bool>> IsDistrictEditMode = Share();
  Ref<Property<bool>> IsDecorEditMode = Share();
  // While the backend is asked about an edit, and while the model of what is bought is on its way.
  Ref<Property<bool>> IsAwaitConfirm = Share();
  Ref<Property<bool>> IsAwaitDownload = Share();

  Ref<Command<map::PurchaseConfig>> PurchaseMapItem = Share();
  Ref<Command<map::DistrictEditingCompleteEvent>> DistrictEditingComplete = Share();
  Ref<map::DistrictCounts> PlacedDistrictTypes = Share();

  Ref<Command<Ref<data::MapItem>>> MapItemClick = Share();
  Ref<Command<Ref<data::MapItem>>> SellMapItem = Share();
  Ref<Command<Ref<data::MapItem>>> MoveMapItem = Share();
  Ref<Command<>> MapItemPurchased = Share();
  Ref<Command<>> MapItemSold = Share();

  Ref<Property<bool>> IsWaterEnabled = Share(true);
  Ref<Command<>> UpdateRiver = Share();

  Ref<attractions::IArhitector> Arhitector;
};

void AddArchitect(Town& town);
void AddRiver(Town& town);
void AddMap(Town& town);
void AddMapItemCard(Town& town);

}  // namespace town::wiring
