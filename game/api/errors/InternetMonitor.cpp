/*
 * Adds up the game's time on each update and, once the check frequency is reached, asks the
 * network whether it is reachable, raising an error if not.
 */
#include "game/api/errors/InternetMonitor.h"

#include "engine/net/Network.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/api/errors/ErrorHandler.h"

namespace api {

COMPONENT(InternetMonitor)

void InternetMonitor::Fields(engine::Fields& f) {
  SingletonPersistent::Fields(f);
  f("CheckFrequency", _checkFrequency);
}

bool InternetMonitor::Ping() {
  if (The<Network>().IsReachable()) return true;
  Log::Warning("<color=red>Internet error :: no connection</color>");
  The<ErrorHandler>().RaiseError(ErrorType::InternetError);
  return false;
}

Task<> InternetMonitor::WhenReachable() {
  // Only waits; unlike `Ping`, it raises no error while the network is away.
  co_await WaitUntil([] { return The<Network>().IsReachable(); });
}

void InternetMonitor::OnUpdate() {
  // This is the game's time, so a time scale of 0 suspends the checks.
  _timer += The<Clock>().DeltaTime();
  if (_timer < _checkFrequency) return;
  Ping();
  // Time beyond the limit is dropped, so one long frame of 12 seconds leads to one check, not two.
  _timer = 0;
}

}  // namespace api
