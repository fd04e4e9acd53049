#pragma once

#include "game/core/entity/Topic.h"
#include "game/core/input/FilterGroup.h"
#include "game/town/input/Interactions.h"

namespace town {
class IMultiTouch;
class KeyboardInput;
class Tovnik2InputActions;
}  // namespace town

namespace town::wiring {

class Town;

// What the player's fingers do to the scene, and who may stop them.
struct SharedInput : Topic {
  Ref<Tovnik2InputActions> Actions;
  Ref<IMultiTouch> MultiTouch;
  Ref<KeyboardInput> Keyboard;

  Ref<Command<ClickInteraction>> SceneClick = Share();
  Ref<Command<DragInteraction>> SceneDrag = Share();
  Ref<Property<bool>> SceneDragEnabled = Share();
  Ref<Command<HoldInteraction>> SceneHold = Share();

  // Each true takes a lock, each false gives one back.
  Ref<Command<bool>> SetInputLocked = Share();
  Ref<Property<bool>> IsSceneInputLocked = Share();
  Ref<FilterGroup> ClickFilters = New<FilterGroup>();
  Ref<FilterGroup> HoldFilters = New<FilterGroup>();
  Ref<FilterGroup> DragFilters = New<FilterGroup>();
};

void AddCameraInput(Town& town);
void AddSceneInput(Town& town);

}  // namespace town::wiring
