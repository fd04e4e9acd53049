/*
 * Moves a rectangle along with the finger and passes the stages of the drag on to `Tell`.
 */
#include "game/core/view/DragGesture.h"

#include "engine/base/Log.h"

namespace core {

void DragGesture::Fields(engine::Fields& f) {
  Gesture::Fields(f);
  f("Horizontal", Horizontal);
  f("Vertical", Vertical);
  f("DragRect", _dragRect);
}

void DragGesture::Begin() {
  if (DebugLog) Log::Warning("Drag Started");
  Tell(DragState::Started);
}

void DragGesture::Move(Vec2 way) {
  auto& rect = DragRect();
  // The flags count as 1 or 0: with only `Horizontal` set, a way of (5, 3) moves it by (5, 0).
  rect.SetAnchoredPosition(rect.AnchoredPosition() + way * Vec2(Horizontal, Vertical));
  Tell(DragState::Dragging);
}

void DragGesture::End() {
  if (!CanInteract()) return;
  if (DebugLog) Log::Warning("Drag Ended");
  Tell(DragState::Ended);
}

}  // namespace core
