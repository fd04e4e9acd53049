/*
 * Draws the strokes of an AutoWheel on the game's sheet through Input, a few points in each frame.
 * AutoWheel leaves its stroke in _upcoming, and Move takes it over once the last one is done.
 */
#include "game/minigames/racer/bot/RacerFinger.h"

#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/racer/screens/Drawing.h"

namespace minigames::racer {

RacerFinger::RacerFinger(const Ref<LevelDescription>& level) {
  constexpr float Foresight = 7;
  auto draw = [this](const std::vector<Vec2>& stroke) { _upcoming = stroke; };
  AddTo(this, New<AutoWheel>({.Racer = level->Player(), .Foresight = Foresight, .Draw = draw}))->Start();
}

void RacerFinger::Move() {
  constexpr size_t PointsInAFrame = 3;
  auto sheet = The<World>().Find<Drawing>();
  if (_stroke.empty()) _stroke = std::exchange(_upcoming, {});
  if (_stroke.empty() || !sheet || !sheet->AllowDrawing()) return;
  auto& finger = The<Input>();
  // With 10 points, _next goes 0, 3, 6, 9 and 12, where the last point is held, and at 15 the
  // finger lifts. The extra frame makes sure that the last point is reached.
  if (_next >= _stroke.size() + PointsInAFrame) {
    finger.Release(0);
    _stroke.clear();
    _next = 0;
    return;
  }
  Vec2 onSheet = sheet->GetRect().GetRect().Center() + _stroke[std::min(_next, _stroke.size() - 1)];
  Vec2 place(sheet->GetTransform().ToWorld(Vec3(onSheet, 0)));
  _next == 0 ? finger.Press(0, place) : finger.Move(0, place);
  _next += PointsInAFrame;
}

}  // namespace minigames::racer
