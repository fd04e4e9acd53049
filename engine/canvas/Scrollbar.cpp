/*
 * Turns a value and a size into the handle's anchors, and a drag of the handle back into a value.
 * Touching the bar sets the grip that OnDrag then subtracts, so a handle that is caught off its
 * middle doesn't jump.
 */
#include "engine/canvas/Scrollbar.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(Scrollbar)

void Scrollbar::Fields(engine::Fields& f) {
  f("Direction", Direction);
  f("Handle", Handle);
  f("Value", _value);
  f("Size", _size);
}

void Scrollbar::SetValue(float value) {
  value = std::clamp(value, 0.0f, 1.0f);
  if (_value == value) return;
  _value = value;
  PlaceHandle();
  _valueChanged.OnNext(_value);
}

void Scrollbar::SetSize(float size) {
  size = std::clamp(size, 0.0f, 1.0f);
  if (_size == size) return;
  _size = size;
  PlaceHandle();
}

void Scrollbar::PlaceHandle() {
  if (!Handle) return;
  Vec2 min = Handle->AnchorMin(), max = Handle->AnchorMax();
  // A value of 0.5 and a size of 0.5 give anchors from 0.25 to 0.75.
  min[Direction] = _value * (1 - _size);
  max[Direction] = min[Direction] + _size;
  Handle->SetAnchors(min, max);
}

void Scrollbar::OnInitializePotentialDrag(PointerEvent& event) {
  if (!Handle) return;
  auto finger = ToLocal(*Handle, event.Position, event.PressCamera.Get());
  // Who touches the bar beside the handle wants it to come there.
  _grip = finger && Handle->GetRect().Contains(*finger) ? (*finger - Handle->GetRect().Center())[Direction] : 0;
}

void Scrollbar::OnDrag(PointerEvent& event) {
  auto* track = Handle ? Handle->ParentRect() : nullptr;
  auto finger = track ? ToLocal(*track, event.Position, event.PressCamera.Get()) : std::nullopt;
  if (!finger) return;
  Rect way = track->GetRect();
  float free = way.Size[Direction] * (1 - _size);
  // A handle as long as its way has nowhere to go, and would divide by zero.
  if (free <= 0) return;
  // On a way of 500 with a size of 0.5, a finger at 300 without grip gives (300 - 125) / 250 =
  // 0.7.
  SetValue(((*finger - way.Min)[Direction] - _grip - way.Size[Direction] * _size / 2) / free);
}

}  // namespace engine
