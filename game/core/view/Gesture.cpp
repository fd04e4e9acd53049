#include "game/core/view/Gesture.h"

#include "engine/input/Input.h"
#include "game/core/ext/DeviceScreen.h"

namespace core {

void Gesture::Fields(engine::Fields& f) {
  f("Interactable", IsInteractable);
  f("DebugLog", DebugLog);
}

void Gesture::OnBeginDrag(PointerEvent& event) {
  bool isAlone = event.Button == PointerButton::Primary && The<Input>().TouchCount() <= 1;
  if (!isAlone || !CanInteract()) return;
  _finger = event.PointerId;
  _position = event.Position;
  Begin();
}

void Gesture::OnDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  Vec2 way = event.Position - std::exchange(_position, event.Position);
  if (The<Input>().TouchCount() <= 1 && CanInteract()) Move(way * The<DeviceScreen>().Scale().y);
}

void Gesture::OnEndDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  _finger.reset();
  End();
}

}  // namespace core
