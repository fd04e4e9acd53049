#pragma once

#include "engine/streams/Collection.h"
#include "game/api/screens/MainScreenData.h"
#include "game/core/entity/Topic.h"

namespace ui::zorvik {
class CanvasEntity;
}

namespace legacy::wiring {

class RegionMap;

// What the map and the menus have to do with each other.
struct SharedMenus : Topic {
  Ref<ui::zorvik::CanvasEntity> Canvases;
  // Whether the player has the town before them, and no menu.
  Ref<Property<bool>> IsMainScreenIdle = Share();
  Ref<Property<bool>> PostProcessingActive = Share();
  Ref<Command<>> WebViewClosed = Share();
  Ref<Collection<api::ServiceEventInfo>> ServiceEvents = Share();

  // By the id of a description, and by the key of a model.
  Ref<Command<int64_t>> PlaceScreenMetaLoad = Share();
  Ref<Command<std::string>> OnBuildingPlaceClick = Share();
};

// The canvas of the menus with all that lies behind it, and the place where the menus find each other.
void AddMenuCanvas(RegionMap& map);
// The states of the menus, which begin with the main screen. They look for their menus as they wake.
void StartMenus(RegionMap& map);
// Where the pages of the web are that menus lead to, and when the player comes back from one.
void AddWebPages(RegionMap& map);
void AddReviewRequests(RegionMap& map);
// Only for developers.
void AddDeveloperTools(RegionMap& map);

}  // namespace legacy::wiring
