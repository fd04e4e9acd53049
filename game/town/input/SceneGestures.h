#pragma once

#include "engine/streams/Property.h"
#include "game/core/input/FilterGroup.h"
#include "game/town/input/Interactions.h"

namespace town {

// All that fingers do to the scene, for a feature that takes them over for a while.
struct SceneGestures {
  Observable<ClickInteraction> SceneClick;
  Ref<FilterGroup> ClickFilters;
  Observable<DragInteraction> SceneDrag;
  Ref<Property<bool>> SceneDragEnabled;
  Observable<HoldInteraction> SceneHold;
};

}  // namespace town
