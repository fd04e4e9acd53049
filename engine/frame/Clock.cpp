#include "engine/frame/Clock.h"

namespace engine {

void Clock::BeginFrame(float seconds) {
  // In seconds.
  constexpr float ShortestAbsence = 1;
  ++_frameCount;
  _realDeltaTime = seconds;
  _realTime += seconds;
  if (seconds <= ShortestAbsence) _awakeTime += seconds;
  _deltaTime = std::min(seconds, LongestFrame) * _timeScale;
  _time += _deltaTime;
}

}  // namespace engine
