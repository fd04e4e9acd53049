/*
 * Binds the button's own parts after those of SlidingView, whose animation would stay unbound
 * without the call to its Fields.
 */
#include "game/town/hud/buttons/HudButtonUiView.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(HudButtonUiView)

void HudButtonUiView::Fields(engine::Fields& f) {
  SlidingView::Fields(f);
  f("Button", Button);
  f("Highlight", Highlight);
  f("Star", Star);
}

}  // namespace town
