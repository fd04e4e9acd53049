#pragma once

#include "game/core/entity/Topic.h"
#include "game/legacy/regions/RegionsConstants.h"

namespace engine {
class SceneObject;
}

namespace legacy {
class RegionsEntity;
class SpotView;
}  // namespace legacy

namespace legacy::wiring {

class RegionMap;

struct SharedRegions : Topic {
  // Empty until the player is known.
  Ref<Property<RegionsConstants::RegionList>> OpenedRegions = Share();
  // The one that the player looks at; empty when there is none.
  Ref<Property<std::string>> ChosenRegion = Share();
  Ref<Property<Ref<SceneObject>>> ChosenStickerTemplate = Share();
  Ref<Property<bool>> AllowStickers = Share();
  // It also chooses a region to stand out.
  Ref<RegionsEntity> Entity;

  Ref<Property<bool>> IsSpotsVisible = Share();
  Ref<Command<Ref<SpotView>>> SpotClicked = Share();
};

void AddRegions(RegionMap& map);
void AddPadlocks(RegionMap& map);
// After all who listen for the regions and spots.
void OpenRegions(RegionMap& map);

}  // namespace legacy::wiring
