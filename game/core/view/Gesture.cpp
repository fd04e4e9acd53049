/*
 * Follows the one finger whose id it keeps from the beginning of a drag to its end, and hands its
 * way to the derived class.
 */
#include "game/core/view/Gesture.h"

#include "engine/canvas/Canvas.h"

namespace core {

void Gesture::Fields(engine::Fields& f) {
  f("Interactable", IsInteractable);
  f("DebugLog", DebugLog);
}

bool Gesture::IsAlone(const PointerEvent& event) {
  return event.Button == PointerButton::Primary && The<TouchInfo>().TouchCount() <= 1;
}

bool Gesture::MayBegin(const PointerEvent& event, std::optional<int> finger) {
  // Another finger may take over only when the last one is no longer down.
  auto* last = finger && finger != event.PointerId ? The<Input>().Find(*finger) : nullptr;
  return IsAlone(event) && !(last && last->IsDown());
}

void Gesture::OnBeginDrag(PointerEvent& event) {
  if (!MayBegin(event, _finger) || !CanInteract()) return;
  // One that is under way goes on, also with the next finger if the end of the last never came.
  bool isUnderWay = std::exchange(_finger, event.PointerId).has_value();
  _position = event.Position;
  if (!isUnderWay) Begin();
}

void Gesture::OnDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  // The position is kept up to date even while the gesture stands still. Otherwise the way covered
  // meanwhile would come as one leap when it goes on.
  Vec2 way = event.Position - std::exchange(_position, event.Position);
  if (IsAlone(event) && CanInteract()) Move(way / Canvas::PixelsPerPoint());
}

void Gesture::OnEndDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  _finger.reset();
  End();
}

}  // namespace core
