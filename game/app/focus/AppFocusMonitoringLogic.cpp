/*
 * Turns the application's pause signal into focus events that tell how long the player was away.
 */
#include "game/app/focus/AppFocusMonitoringLogic.h"

#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/host/Application.h"

namespace app {

AppFocusMonitoringLogic::AppFocusMonitoringLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, The<Application>().PauseChanged().Subscribe([this](bool isPaused) { HandleFocusChanged(isPaused); }));
}

void AppFocusMonitoringLogic::HandleFocusChanged(bool isPaused) {
  double now = The<Clock>().RealTime();
  // Set before the event is built, so leaving gives 0; leaving at 100 and returning at 130 gives
  // 30.
  if (isPaused) _lastUnfocusTime = now;
  _ctx.ApplicationFocusChanged->Execute({.IsFocused = !isPaused, .TimeDelta = float(now - _lastUnfocusTime)});
  // The system may end a game that has been put away.
  if (isPaused) The<Preferences>().Save();
}

}  // namespace app
