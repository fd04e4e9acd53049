/*
 * Gathers the way of one finger into a stroke and hands it on when that finger lifts. `_finger`
 * tells who has the pencil: `TakePencil` sets it, `OnUpdate` follows it each frame, and
 * `ResetPoints` clears it together with the stroke and the visible line.
 */
#include "game/minigames/racer/screens/Drawing.h"

#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"

namespace minigames::racer {

COMPONENT(Drawing)

void Drawing::Fields(engine::Fields& f) {
  f("Line", Line);
  f("Pencil", Pencil);
  f("MaxPoints", MaxPoints);
  f("NewPointDistance", NewPointDistance);
}

void Drawing::OnPointerDown(PointerEvent& event) { TakePencil(event.PointerId, event.Position); }

void Drawing::OnBeginDrag(PointerEvent& event) {
  // This finger pressed while another had the pencil, so its line begins where it pressed, not
  // where it is now.
  if (_finger != event.PointerId) TakePencil(event.PointerId, event.PressPosition);
}

void Drawing::TakePencil(int finger, Vec2 place) {
  // A stroke of two points or more keeps its finger. With fewer, the next finger takes over and
  // the single point is dropped.
  if (!_allowDrawing || _stroke.size() > 1) return;
  ResetPoints();
  _finger = finger;
  AddPoint(place);
}

void Drawing::OnUpdate() { FollowFinger(); }

// Also where it has been since the last frame, or a circle on a slow device would have corners.
void Drawing::FollowFinger() {
  if (!_finger) return;
  for (Vec2 place : The<Input>().WayOf(*_finger)) AddPoint(place);
}

void Drawing::OnPointerUp(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  FollowFinger();
  // Moved out before `ResetPoints` would clear it. Subscribers hear of it last, when the sheet is
  // ready for a new line.
  auto stroke = std::exchange(_stroke, {});
  ResetPoints();
  if (!The<Input>().WasCanceled()) _drawComplete.OnNext(stroke);
}

void Drawing::SetAllowDrawing(bool allows) {
  _allowDrawing = allows;
  if (!allows) ResetPoints();
}

void Drawing::ResetPoints() {
  _finger.reset();
  _stroke.clear();
  if (Line) Line->SetPoints({});
  if (Pencil) Pencil->Owner().SetActive(false);
}

void Drawing::AddPoint(Vec2 finger) {
  Vec2 onSheet = GetTransform().ToLocal(Vec3(finger, 0));
  if (!GetRect().GetRect().Contains(onSheet)) return;
  // The pencil follows the finger even where the line takes no further point.
  if (Pencil) {
    Pencil->Owner().SetActive(true);
    Pencil->SetLocalPosition(Vec3(onSheet, 0));
  }
  Vec2 point = Line->GetTransform().ToLocal(Vec3(finger, 0));
  auto isClose = [&](Vec2 other) { return glm::distance(other, point) < NewPointDistance; };
  if (int(_stroke.size()) > MaxPoints || std::ranges::any_of(_stroke, isClose)) return;
  _stroke.push_back(point);
  The<Sounds>().Play("event:/MiniGames/Racer/Draw");
  Line->SetPoints(_stroke);
}

}  // namespace minigames::racer
