#pragma once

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
class Map : public MapEntity::Ctx {
 public:
  Map(MapEntity& root, const MapEntity::Ctx& ctx)
      : Ctx(ctx),
        Switches{root},
        Refresh{root},
        Editing{root},
        Land{root},
        Decors{root},
        Population{root},
        Attractions{root},
        Sights{root},
        _root(root) {}

  // Takes a step on which no other builds. When it fails, the map does without what it would have added.
  void Try(void (*step)(Map&)) {
    LogFailures([&] { step(*this); });
  }

  // Makes a feature, which ends with the map.
  template <class T>
  Ref<T> Add(typename T::Ctx ctx) {
    return Keep(New<T>(std::move(ctx)));
  }
  // The same for what is made already, such as a subscription.
  template <class T>
  Ref<T> Keep(Ref<T> item) {
    return AddTo(&_root, std::move(item));
  }

  SharedSwitches Switches;
  SharedRefreshes Refresh;
  SharedEditing Editing;
  SharedLand Land;
  SharedDecors Decors;
  SharedPopulation Population;
  SharedAttractions Attractions;
  SharedSights Sights;

 private:
  MapEntity& _root;
};

}  // namespace town::map::steps
