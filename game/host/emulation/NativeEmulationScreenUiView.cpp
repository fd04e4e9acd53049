/*
 * Switches the error screens of the emulated host on and off through their scene objects.
 */
#include "game/host/emulation/NativeEmulationScreenUiView.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace host::emulation {

COMPONENT(NativeEmulationErrorScreenUiView)
COMPONENT(NativeEmulationScreenUiView)

void NativeEmulationErrorScreenUiView::Fields(engine::Fields& f) {
  f("Type", Type);
  f("Button", Button);
}

void NativeEmulationScreenUiView::Show(NativeErrorScreenType type) {
  // Visits every screen, so the previous one is hidden as well. A type without a screen leaves
  // them all hidden.
  for (auto& screen : Screens) screen->Owner().SetActive(screen->Type == type);
}

void NativeEmulationScreenUiView::HideAll() {
  for (auto& screen : Screens) screen->Owner().SetActive(false);
}

}  // namespace host::emulation
