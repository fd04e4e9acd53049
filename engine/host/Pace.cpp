#include "engine/host/Pace.h"

#include <ctime>
#include <thread>

namespace engine {

namespace {

double Tell(clockid_t clock) {
  std::timespec now{};
  clock_gettime(clock, &now);
  return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

#ifdef CLOCK_BOOTTIME
constexpr clockid_t AlwaysRunning = CLOCK_BOOTTIME;
#else
// Elsewhere this one doesn't stop.
constexpr clockid_t AlwaysRunning = CLOCK_MONOTONIC;
#endif

}  // namespace

Pace::Clocks Pace::Clocks::Read() { return {Tell(CLOCK_MONOTONIC), Tell(AlwaysRunning)}; }

void Pace::Wait(int framesPerSecond) const {
  // Where the display sets the pace, it must not be missed by a hair.
  constexpr double Slack = 0.002;
  double left = _last.Awake + 1.0 / framesPerSecond - Slack - Clocks::Read().Awake;
  if (left > 0) std::this_thread::sleep_for(std::chrono::duration<double>(left));
}

Pace::Step Pace::Next(Clocks now) {
  constexpr double Nap = 1;
  auto last = std::exchange(_last, now);
  double seconds = now.Always - last.Always;
  return {float(seconds), seconds - (now.Awake - last.Awake) > Nap};
}

}  // namespace engine
