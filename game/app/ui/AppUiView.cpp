/*
 * Registers the views with the engine, names their fields for it, and puts canvas and blocker in
 * their places.
 */
#include "game/app/ui/AppUiView.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

namespace app {

COMPONENT(AppUiView)
COMPONENT(UiRaycastBlockerView)
RECORD(AppUiConfig)

void AppUiView::Fields(engine::Fields& f) {
  f("CommonRoot", CommonRoot);
  f("ErrorsRoot", ErrorsRoot);
}

void AppUiView::OnAwake() { The<World>().KeptScene().Add(&Owner()); }

void UiRaycastBlockerView::Fields(engine::Fields& f) { f("WaitSign", WaitSign); }

// On each enabling, since siblings added while it was off would otherwise come after it.
void UiRaycastBlockerView::OnEnable() { GetTransform().MoveToLastSibling(); }

void AppUiConfig::Fields(engine::Fields& f) {
  f("AppUiViewTemplate", AppUiViewTemplate);
  f("UiRaycastBlocker", UiRaycastBlocker);
}

}  // namespace app
