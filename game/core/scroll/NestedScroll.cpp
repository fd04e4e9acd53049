#include "game/core/scroll/NestedScroll.h"

#include "engine/scene/Register.h"

namespace core {

COMPONENT(NestedScroll)

bool NestedScroll::Wants(const PointerEvent& event) const {
  bool isWheel = event.ScrollDelta != Vec2(0);
  // All of the finger's way: the last bit of it may point anywhere.
  Vec2 way = glm::abs(isWheel ? event.ScrollDelta : event.Position - event.PressPosition);
  return (Horizontal || way.x <= way.y) && (Vertical || way.y <= way.x);
}

void NestedScroll::OnBeginDrag(PointerEvent& event) {
  bool wasDragging = IsDragging();
  ScrollRect::OnBeginDrag(event);
  if (!wasDragging && IsDragging()) _dragBegin.OnNext();
}

void NestedScroll::OnEndDrag(PointerEvent& event) {
  bool wasDragging = IsDragging();
  ScrollRect::OnEndDrag(event);
  if (wasDragging && !IsDragging()) _dragEnd.OnNext();
}

}  // namespace core
