/*
 * Binds the component's two references to the names of their fields.
 */
#include "game/town/root/SceneConfig.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  f("EnvironmentView", EnvironmentView);
  f("ArhitectorFocusPoint", ArhitectorFocusPoint);
}

}  // namespace town
