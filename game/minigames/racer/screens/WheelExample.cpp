/*
 * Plays a sketch as a line that grows, rests and starts again. `_time` controls it all: it draws
 * from 0 to `DrawingTime`, rests after that, and is below 0 while the example makes way for a
 * finger.
 */
#include "game/minigames/racer/screens/WheelExample.h"

#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"

namespace minigames::racer {

COMPONENT(WheelExample)

void WheelExample::Fields(engine::Fields& f) {
  f("Sketch", Sketch);
  f("Line", Line);
  f("Pencil", Pencil);
  f("Group", Group);
}

// A picture begins with all of it.
void WheelExample::OnEnable() { _time = Group ? 0 : DrawingTime; }

void WheelExample::OnUpdate() {
  constexpr float ShortPause = 0.9f, LongPause = 3, Patience = 0.6f, Fading = 0.1f;
  if (Group) {
    // Whoever draws needs no example. Who stops before it is a wheel sees it anew.
    if (std::ranges::any_of(The<Input>().Pointers(), [this](auto& finger) { return Draws(finger); })) _time = -Patience;
    // A full fade takes 0.1 seconds, and the sign of `_time` decides its direction.
    float step = The<Clock>().RealDeltaTime() / Fading;
    Group->Alpha = std::clamp(Group->Alpha + (_time < 0 ? -step : step), 0.0f, 1.0f);
  }
  // `fmod` keeps the sign, so a negative time counts up to 0 and the drawing starts over 0.6
  // seconds after the last finger drew. A cycle lasts 2.3 seconds with a group and 4.4 without.
  _time = std::fmod(_time + The<Clock>().RealDeltaTime(), DrawingTime + (Group ? ShortPause : LongPause));
  // What fades stays as it was.
  if (_time < 0) return;
  auto stroke = StrokeOf(Sketch);
  float share = glm::smoothstep(0.0f, 1.0f, std::clamp(_time / DrawingTime, 0.0f, 1.0f));
  // Halfway through the drawing time, 40 points become 20. One point always stays, as `back` needs
  // it.
  stroke.resize(std::max(size_t(float(stroke.size()) * share), size_t(1)));
  if (Pencil) Pencil->SetLocalPosition(Vec3(stroke.back(), 0));
  Line->SetPoints(std::move(stroke));
}

bool WheelExample::Draws(const Pointer& finger) const {
  constexpr float Trembling = 8;
  auto onSheet = [this](Vec2 place) { return Vec2(GetTransform().ToLocal(Vec3(place, 0))); };
  Vec2 start = onSheet(finger.PressPosition);
  bool isMoving = finger.IsDown() && glm::distance(onSheet(finger.Position), start) > Trembling;
  return isMoving && RectOf(*this).GetRect().Contains(start);
}

}  // namespace minigames::racer
