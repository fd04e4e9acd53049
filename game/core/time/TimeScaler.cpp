/*
 * Sets the engine clock's scale, if told to, before it tells subscribers, so they find both
 * already changed.
 */
#include "game/core/time/TimeScaler.h"

#include "engine/frame/Clock.h"

namespace core {

float TimeScaler::DeltaTime() const { return The<Clock>().DeltaTime() * TimeScale(); }

void TimeScaler::Change(TimeStatus status) {
  _status = status;
  if (_modifiesEngineTimeScale) The<Clock>().SetTimeScale(TimeScale());
  _statusChanged.OnNext();
}

}  // namespace core
