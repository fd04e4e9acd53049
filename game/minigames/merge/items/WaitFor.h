#pragma once

#include "engine/base/DateTime.h"
#include "engine/streams/Timers.h"

namespace minigames::merge {

// Tells once, after that much real time. Being put away or having its clock set may make the device late, so whoever
// hears it asks again what time it is.
inline Observable<> WaitFor(TimeSpan time) {
  return Timer(std::chrono::duration<double>(time).count(), TimeKind::Real);
}

}  // namespace minigames::merge
