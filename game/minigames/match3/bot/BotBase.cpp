/*
 * Gives a bot its means to wait, touch and note faults. Waiting means running frames until a
 * condition holds or the game's clock passes a deadline.
 */
#include "game/minigames/match3/bot/BotBase.h"

#include "engine/frame/Clock.h"
#include "engine/input/Input.h"

namespace match3 {

// The condition is tested before the clock, so one that already holds costs no frame.
bool BotBase::Within(double seconds, const std::function<bool()>& condition) {
  for (double until = The<Clock>().Time() + seconds; !condition(); Frame()) {
    if (The<Clock>().Time() > until) return false;
  }
  return true;
}

bool BotBase::WaitForRest(double calm, const std::function<bool()>& isCalm, const std::function<bool()>& isOver) {
  double calmSince = The<Clock>().Time();
  return Within(Patience, [&] {
    // Any stir restarts the count: after one at 10.0, a calm of 0.5 is reached past 10.5.
    if (!isCalm()) calmSince = The<Clock>().Time();
    return isOver() || The<Clock>().Time() > calmSince + calm;
  });
}

void BotBase::Touch(Vec2 from, Vec2 to) {
  auto& input = The<Input>();
  input.Press(0, from);
  // A frame after each step lets the game see press, move and release apart.
  Frame();
  if (to != from) {
    input.Move(0, to);
    Frame();
  }
  input.Release(0);
  Frame();
}

void BotBase::Check(bool isWrong, std::string what) {
  if (isWrong) _faults.push_back(std::move(what));
}

}  // namespace match3
