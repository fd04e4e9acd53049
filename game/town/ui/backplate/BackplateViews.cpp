/*
 * Lists the parts of the still picture and of the veil under the keys the engine knows.
 */
#include "game/town/ui/backplate/BackplateViews.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(BackplateUiView)
COMPONENT(BackgroundUiView)

void BackplateUiView::Fields(engine::Fields& f) {
  f("Image", Image);
  f("Animation", Animation);
}

void BackgroundUiView::Fields(engine::Fields& f) { f("Animation", Animation); }

}  // namespace town
