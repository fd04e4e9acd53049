/*
 * Keeps a shield active for a while after the component is enabled, longer if touches go on.
 * OnEnable restarts the timing, and OnUpdate decides in each frame whether the shield may go.
 */
#include "game/minigames/frame/ending/TouchShield.h"

#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(TouchShield)

void TouchShield::Fields(engine::Fields& f) { f("Shield", Shield); }

void TouchShield::OnEnable() {
  _shownAt = The<Clock>().RealTime();
  // As if the last touch were endlessly long ago: with no touch at all, the shield goes after 0.65
  // seconds.
  _lastTouch = -std::numeric_limits<double>::infinity();
  Shield->SetActive(true);
}

void TouchShield::OnUpdate() {
  constexpr double Least = 0.65, Calm = 0.8, Most = 1.6;
  double now = The<Clock>().RealTime();
  if (The<Input>().TouchCount() > 0) _lastTouch = now;
  // If the last touch ends at 0.5 seconds, the shield goes at about 1.3. If touches never pause
  // for 0.8 seconds, it goes at 1.6.
  if (now - _shownAt >= Most || (now - _shownAt >= Least && now - _lastTouch >= Calm)) Shield->SetActive(false);
}

}  // namespace minigames::frame
