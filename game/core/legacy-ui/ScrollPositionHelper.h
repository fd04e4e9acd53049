#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ScrollRect;
}

namespace core {

namespace ScrollPositionHelper {

// The normalized position at which a list shows one of its things in the middle, or as near to it as its ends allow.
// `offset` is a place beside the thing to be shown instead, in the content's space.
Vec2 GetScrollerPosition(const ScrollRect& scroller, const Transform& target, Vec2 offset = {0, 0});

}  // namespace ScrollPositionHelper

// Scrolls a list to one of the things in it.
class ScrollRectPosition final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetPosition(int index);

 private:
  Ref<ScrollRect> _scrollRect;
  Ref<RectTransform> _content;
};

}  // namespace core
