/*
 * Registers the view and binds its key, animation, constraint and button to data.
 */
#include "game/ui/bubbles/UiBubbleView.h"

#include "game/ui/quor/common/UiButton.h"

namespace ui::bubbles {

COMPONENT(UiBubbleView)

void UiBubbleView::Fields(engine::Fields& f) {
  f("Key", _key);
  f("Animation", Animation);
  f("SceneConstraint", SceneConstraint);
  f("Button", Button);
}

}  // namespace ui::bubbles
