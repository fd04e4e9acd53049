/*
 * Hands clicks and swipes on to subscribers as commands, a click only while its button is
 * interactable.
 */
#include "game/core/legacy-ui/Gestures.h"

#include "engine/scene/Register.h"

namespace core {

COMPONENT(UiButtonObsolete)
COMPONENT(UiDrag)
COMPONENT(UiSwipe)

void UiButtonObsolete::OnPointerClick(PointerEvent&) {
  if (IsInteractable) _clicked->Execute();
}

void UiSwipe::Tell(float angle, SwipeDirection direction) {
  _swipedAngle->Execute(angle);
  _swipedDirection->Execute(direction);
}

}  // namespace core
