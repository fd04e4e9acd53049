/*
 * Shows or hides an object with tools, by an option of the debug panel or by an action that takes
 * the wanted state. Both go through EditorVisibility, which also moves this object to the end of
 * its siblings. The option can only open.
 */
#include "game/tools/trials/RuntimeToolsController.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace tools {

COMPONENT(RuntimeToolsController)

void RuntimeToolsController::Fields(engine::Fields& f) {
  f("EditorObject", _editorObject);
  f.Action("EditorVisibility", [this](bool isVisible) { EditorVisibility(isVisible); });
}

void RuntimeToolsController::OnStart() {
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("ShowPopupDeck", [this] { EditorVisibility(true); }, "Runtime Tools");
}

void RuntimeToolsController::EditorVisibility(bool isVisible) {
  if (_editorObject) _editorObject->SetActive(isVisible);
  UpdateRuntimeToolsContainer();
}

void RuntimeToolsController::UpdateRuntimeToolsContainer() {
  // Without a parent there are no siblings to be ordered among.
  if (GetTransform().Parent()) GetTransform().MoveToLastSibling();
}

}  // namespace tools
