/*
 * Runs a timed power, whose `Begin` and `End` are called only on a real change of state.
 */
#include "game/minigames/runner/bonuses/BonusActivator.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace minigames::runner {

COMPONENT(BonusActivator)

void TimedBonus::Activate() {
  _currentTime = 0;
  if (!std::exchange(_isActive, true)) Begin();
}

void TimedBonus::Deactivate() {
  if (std::exchange(_isActive, false)) End();
}

void TimedBonus::OnUpdate() {
  if (!_isActive) return;
  _currentTime += The<Clock>().DeltaTime();
  if (_currentTime <= TimeAction) return;
  // Ends first, so that whoever hears `Expired` finds the power off already.
  Deactivate();
  Expire();
}

}  // namespace minigames::runner
