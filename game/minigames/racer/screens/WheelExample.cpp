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
  constexpr float ShortPause = 0.9f, LongPause = 3, Patience = 0.6f;
  if (Group) {
    // Whoever draws needs no example. After a mere tap it begins anew.
    if (The<Input>().TouchCount() > 0) _time = -Patience;
    Group->Alpha = _time < 0 ? 0 : 1;
  }
  _time = std::fmod(_time + The<Clock>().RealDeltaTime(), DrawingTime + (Group ? ShortPause : LongPause));
  auto stroke = StrokeOf(Sketch);
  float share = glm::smoothstep(0.0f, 1.0f, std::clamp(_time / DrawingTime, 0.0f, 1.0f));
  stroke.resize(std::max(size_t(float(stroke.size()) * share), size_t(1)));
  if (Pencil) Pencil->SetLocalPosition(Vec3(stroke.back(), 0));
  Line->SetPoints(std::move(stroke));
}

}  // namespace minigames::racer
