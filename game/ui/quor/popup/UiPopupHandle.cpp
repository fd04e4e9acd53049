/*
 * Joins the drag and the swipe of a sheet's handle, and passes their events on only while it is
 * running.
 */
#include "game/ui/quor/popup/UiPopupHandle.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace ui::quor {

COMPONENT(UiPopupHandle)

void UiPopupHandle::Fields(engine::Fields& f) {
  f("Interactable", _interactable);
  f("Drag", _drag);
  f("Swipe", _swipe);
}

void UiPopupHandle::OnFieldsSet() {
  if (!_drag) Log::Error("Drag is null");
  if (!_swipe) Log::Error("Swipe is null");
}

Observable<UiDrag::DragEvent> UiPopupHandle::Dragged() const {
  // Asked at each event and not when somebody subscribes, so a subscription lasts while the handle
  // stops and runs again.
  return _drag->Dragged().Where([this] { return IsRunning(); });
}

Observable<UiSwipe::SwipeEvent> UiPopupHandle::Swiped() const {
  return _swipe->Swiped().Where([this] { return IsRunning(); });
}

void UiPopupHandle::SetInteractable(bool interactable) {
  _interactable = interactable;
  _drag->SetInteractable(interactable);
  _swipe->SetInteractable(interactable);
}

}  // namespace ui::quor
