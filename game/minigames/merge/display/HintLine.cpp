/*
 * Draws a line between two transforms and fades it in while both exist, and out once either is
 * gone or unset.
 */
#include "game/minigames/merge/display/HintLine.h"

#include "engine/frame/Clock.h"

namespace minigames::merge {

COMPONENT(HintLine)

void HintLine::Fields(engine::Fields& f) {
  f("Line", Line);
  f("Duration", Duration);
  f("Height", Height);
}

void HintLine::OnUpdate() {
  auto origin = _origin.Lock(), target = _target.Lock();
  bool isShown = origin && target;
  if (!isShown && _opacity == 0) return;
  // With 0.15 s for a fade, a frame of 0.03 s changes the opacity by 0.2, so it takes five frames.
  float step = The<Clock>().DeltaTime() / Duration;
  _opacity = std::clamp(_opacity + (isShown ? step : -step), 0.0f, 1.0f);
  Line->SetColors({1, 1, 1, _opacity / 2}, {1, 1, 1, _opacity});
  if (isShown) Line->Points = {origin->Position() + Vec3(0, Height, 0), target->Position() + Vec3(0, Height, 0)};
}

}  // namespace minigames::merge
