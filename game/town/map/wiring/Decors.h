#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/map/decors/units/DecorViewEvent.h"
#include "game/town/map/decors/units/IDecorUnit.h"
#include "game/town/map/editing/DecorPlaceSelectedEvent.h"

namespace town::map {
class DistrictProgressEntity;
}

namespace town::map::steps {

class Map;

// The buildings and ornaments, and the screens on which they are placed.
struct SharedDecors : Topic {
  Ref<Command<DecorPlaceSelectedEvent>> OnDecorPlaceSelected = Share();
  Ref<Command<NewDecorPlacedEvent>> NewDecorPlaced = Share();
  // Whoever is to hear of all decors listens before `AddDecors`.
  Ref<Command<DecorViewEvent>> DecorViewCreated = Share();
  Ref<DistrictProgressEntity> DistrictProgress;
};

void AddEditPanel(Map& map);
void AddDistrictProgress(Map& map);
void AddDecors(Map& map);

}  // namespace town::map::steps
