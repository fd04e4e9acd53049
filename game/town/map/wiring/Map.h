#pragma once

#include "game/core/entity/Composition.h"
#include "game/town/map/MapEntity.h"
#include "game/town/map/wiring/Attractions.h"
#include "game/town/map/wiring/Decors.h"
#include "game/town/map/wiring/Editing.h"
#include "game/town/map/wiring/Land.h"
#include "game/town/map/wiring/Population.h"
#include "game/town/map/wiring/Sights.h"
#include "game/town/map/wiring/Switches.h"

namespace town::map::steps {

// The map while it is being built: what it was given, and what its features share, by topic. No feature gets to see
// it, and it is gone when the last step is done, so a callback captures what it needs and never this.
class Map : public MapEntity::Ctx, public core::Composition<Map> {
 public:
  Map(MapEntity& root, const MapEntity::Ctx& ctx)
      : Ctx(ctx),
        Composition(root),
        Switches{root},
        Refresh{root},
        Editing{root},
        Land{root},
        Decors{root},
        Population{root},
        Attractions{root},
        Sights{root} {}

  SharedSwitches Switches;
  SharedRefreshes Refresh;
  SharedEditing Editing;
  SharedLand Land;
  SharedDecors Decors;
  SharedPopulation Population;
  SharedAttractions Attractions;
  SharedSights Sights;
};

}  // namespace town::map::steps
