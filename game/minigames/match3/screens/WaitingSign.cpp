/*
 * Shows the sign after a delay that `Hide` can still call off.
 */
#include "game/minigames/match3/screens/WaitingSign.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"

namespace match3 {

COMPONENT(WaitingSign)

void WaitingSign::ShowAfter(float patience) {
  // Real time, so the wait doesn't hang on the game's clock. A new call replaces the timer before
  // it.
  _timer->Set(Timer(patience, TimeKind::Real).Subscribe([this] { Owner().SetActive(true); }));
}

void WaitingSign::Hide() {
  // Without this a sign hidden early would still appear later.
  _timer->Set(nullptr);
  Owner().SetActive(false);
}

}  // namespace match3
