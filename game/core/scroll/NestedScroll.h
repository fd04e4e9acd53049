#pragma once

#include "engine/canvas/ScrollRect.h"

namespace core {

// Something scrolled inside something else that is scrolled. Drags and turns of the wheel across its direction are left
// to what is around it.
class NestedScroll : public ScrollRect, public IDragFilter {
 public:
  // Tell of the drags that scroll it.
  Observable<> DragBegin() const { return _dragBegin; }
  Observable<> DragEnd() const { return _dragEnd; }

  bool Wants(const PointerEvent& event) const override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  Subject<> _dragBegin{this}, _dragEnd{this};
};

}  // namespace core
