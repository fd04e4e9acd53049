#include "engine/frame/Clock.h"

namespace engine {

void Clock::BeginFrame(float seconds) {
  // In seconds.
  constexpr float ShortestAbsence = 1;
  ++_frameCount;
  _realDeltaTime = seconds;
  _realTime += seconds;
  // Some of it always counts, or a game that is as slow as that would wait for ever.
  _awakeTime += seconds <= ShortestAbsence ? seconds : LongestFrame;
  _deltaTime = std::min(seconds, LongestFrame) * _timeScale;
  _time += _deltaTime;
}

}  // namespace engine
