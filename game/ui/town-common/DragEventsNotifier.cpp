/*
 * Passes the start and end of a drag on to one handler each. Setting a handler replaces the former
 * one, and destruction drops both.
 */
#include "game/ui/town-common/DragEventsNotifier.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"

namespace ui::town {

COMPONENT(DragEventsNotifier)

void DragEventsNotifier::Clear() {
  _beginDragHandler = nullptr;
  _endDragHandler = nullptr;
}

void DragEventsNotifier::OnBeginDrag(PointerEvent& event) { TryInvoke(_beginDragHandler, event); }
void DragEventsNotifier::OnEndDrag(PointerEvent& event) { TryInvoke(_endDragHandler, event); }

}  // namespace ui::town
