#include "game/ui/bubbles/BubbleView.h"

namespace ui::bubbles {

COMPONENT(BubbleView)

void BubbleView::Fields(engine::Fields& f) {
  f("Key", _key);
  f("Animation", Animation);
  f("SceneConstraint", SceneConstraint);
}

}  // namespace ui::bubbles
