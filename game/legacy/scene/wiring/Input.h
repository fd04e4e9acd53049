#pragma once

#include "game/core/entity/Topic.h"
#include "game/core/input/SceneHoldLogic.h"

namespace legacy::wiring {

// What the player's fingers do to the map.
struct SharedInput : Topic {
  // What each tapped object stands for.
  Ref<Command<Ref<Object>>> TapPerform = Share();
  Ref<Command<HoldEvent>> HoldPerform = Share();
  // Where the last press was that came to no tap.
  Ref<Property<Vec2>> OnTap = Share();

  // A finger on the map has begun to move.
  Ref<Command<>> CameraDragOrZoom = Share();
  // From the first finger on the map to the last.
  Ref<Property<bool>> CameraNavigationInteracting = Share();
};

}  // namespace legacy::wiring
