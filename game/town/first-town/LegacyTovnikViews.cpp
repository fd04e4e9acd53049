/*
 * Registers the older town's two components and lists their fields by name for the engine.
 */
#include "game/town/first-town/LegacyTovnikViews.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(LegacyTovnikSceneConfig)
COMPONENT(WebButtonUiView)

void LegacyTovnikSceneConfig::Fields(engine::Fields& f) {
  f("Spots", Spots);
  f("MapMountPoint", MapMountPoint);
}

void WebButtonUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Animation", Animation);
}

}  // namespace town
