#pragma once

#include "engine/canvas/ScrollRect.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {

// Something scrolled on the first generation's menus. Any button of the mouse drags it.
class ZorvikScrollRect final : public AsElement<ScrollRect> {
 public:
  using ScrollRect::SetDragging;

 private:
  bool IsDraggedWith(PointerButton) const override { return true; }
};

}  // namespace ui::zorvik
