#pragma once

#include "engine/streams/Collection.h"
#include "game/api/screens/MainScreenData.h"
#include "game/core/entity/Topic.h"

namespace legacy::wiring {

class RegionMap;

// What the map and the menus have to do with each other.
struct SharedMenus : Topic {
  Ref<Property<bool>> PostProcessingActive = Share();
  Ref<Command<>> WebViewClosed = Share();
  Ref<Collection<api::ServiceEventInfo>> ServiceEvents = Share();

  // By the id of a description, and by the key of a model.
  Ref<Command<int64_t>> PlaceScreenMetaLoad = Share();
  Ref<Command<std::string>> OnBuildingPlaceClick = Share();

  Ref<Property<bool>> TerminalsTapAllowed = Share();
  Ref<Command<bool>> SetDistrictsClaimButtonHighlight = Share();
};

}  // namespace legacy::wiring
