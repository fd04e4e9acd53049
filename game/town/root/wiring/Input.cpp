/*
 * Makes what reads touches and keys, and hands the scene's click, drag and hold commands to the
 * entity that works with them. AddSceneInput copies Actions and the camera as they are at that
 * moment, so AddCameraInput and MakeCamera have to run before it.
 */
#include "game/town/root/wiring/Input.h"

#include "game/town/input/InputsEntity.h"
#include "game/town/input/KeyboardInput.h"
#include "game/town/input/MultiTouchInput.h"
#include "game/town/input/SceneInputLockLogic.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void AddCameraInput(Town& town) {
  auto& input = *town.Input;
  input.MultiTouch = town.Keep(New<MultiTouchInput>(input.IsSceneInputLocked));
  input.Actions = town.Keep(New<Tovnik2InputActions>());
  input.Actions->Enable();
  input.Keyboard = town.Keep(New<KeyboardInput>(input.Actions));
}

void AddSceneInput(Town& town) {
  auto& input = *town.Input;
  // Both entities get the same three filter groups, so a filter that joins a group through one is
  // in the group that the other holds.
  town.Add<SceneInputLockLogic>({
      .ClickFilters = input.ClickFilters,
      .HoldFilters = input.HoldFilters,
      .DragFilters = input.DragFilters,
      .SetInputLocked = input.SetInputLocked,
      .IsSceneInputLocked = input.IsSceneInputLocked,
  });
  town.Add<InputsEntity>({
      .Camera = town.Looks->Camera,
      .Config = town.Config->InputConfig,
      .ClickEvent = input.SceneClick,
      .ClickFilters = input.ClickFilters,
      .DragEnabled = input.SceneDragEnabled,
      .DragEvent = input.SceneDrag,
      .DragFilters = input.DragFilters,
      .HoldEvent = input.SceneHold,
      .HoldFilters = input.HoldFilters,
      .Tovnik2InputActions = input.Actions,
  });
}

}  // namespace town::wiring
