#pragma once

#include "engine/canvas/ListScroller.h"

namespace ui::zorvik {

// Brings a list to rest with the start of a cell at the start of the window.
class Snapper final : public Component, public IEndDragHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  // The one at which the list looks, or a neighbour when that is a spacer.
  int FindIndex() const;

  Ref<ListScroller> _scroller;
  Ease _snapTweenType = Ease::OutQuad;
  float _snapTweenTime = 0.2f;
  bool _ignoreSpacingCells = true;
};

}  // namespace ui::zorvik
