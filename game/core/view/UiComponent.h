#pragma once

#include "engine/canvas/RectTransform.h"

namespace core {

// The base of views on a canvas.
class UiComponent : public Component {
 public:
  static constexpr bool NeedsRectangle = true;

  // Where it is on the canvas.
  RectTransform& GetRect() const {
    if (!_rect) _rect = &RectOf(*this);
    return *_rect;
  }

 private:
  mutable Ref<RectTransform> _rect;
};

}  // namespace core
