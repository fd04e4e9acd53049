/*
 * Binds the view's fields to data, and tells whether a touched object is a bubble that follows a
 * given place.
 */
#include "game/ui/bubbles/BubbleView.h"

namespace ui::bubbles {

COMPONENT(BubbleView)

void BubbleView::Fields(engine::Fields& f) {
  f("Key", _key);
  f("Animation", Animation);
  f("SceneConstraint", SceneConstraint);
}

bool BubbleView::IsOver(const Ref<Transform>& place, const Ref<Object>& touched) {
  auto bubble = touched.As<BubbleView>();
  return bubble && bubble->SceneConstraint->Target() == place;
}

}  // namespace ui::bubbles
