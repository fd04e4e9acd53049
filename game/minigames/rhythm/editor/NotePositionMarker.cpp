/*
 * Turns the mouse into requests: a marker moves and sizes itself, but copying, deleting,
 * stretching and reading its new beat are left to whoever subscribes.
 */
#include "game/minigames/rhythm/editor/NotePositionMarker.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"

namespace minigames::rhythm {

COMPONENT(NotePositionMarker)

void NotePositionMarker::Fields(engine::Fields& f) { f("Body", Body); }

void NotePositionMarker::OnAwake() {
  _color = Body->GetColor();
  // The length is added to this, so a note of no duration keeps its full body.
  _thickness = RectOf(*Body).Size().y;
}

void NotePositionMarker::ShowLength(float length) {
  constexpr Color Held{0.36f, 1, 0.33f, 1};
  Body->SetColor(Note.Duration == 0 ? _color : Held);
  RectOf(*Body).SetSize(AxisY, _thickness + length);
}

void NotePositionMarker::OnBeginDrag(PointerEvent& event) {
  _isDragged = true;
  // Sent before the first OnDrag, while Note still tells the old place.
  if (event.Button == PointerButton::Secondary) _copying.OnNext(this);
}

void NotePositionMarker::OnDrag(PointerEvent& event) {
  GetTransform().SetPosition(GetTransform().Position() + Vec3(event.Delta, 0));
}

void NotePositionMarker::OnEndDrag(PointerEvent&) {
  _isDragged = false;
  _droped.OnNext(this);
}

// Needs the click to come before OnEndDrag, which clears the flag.
void NotePositionMarker::OnPointerClick(PointerEvent& event) {
  // The end of a drag is one, too.
  if (event.Button == PointerButton::Secondary && !_isDragged) _destroing.OnNext(this);
}

void NotePositionMarker::OnScroll(PointerEvent& event) { _stretched.OnNext(this, event.ScrollDelta.y > 0 ? 1 : -1); }

}  // namespace minigames::rhythm
