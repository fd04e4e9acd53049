#include "engine/frame/Clock.h"

namespace engine {

void Clock::BeginFrame(float seconds) {
  ++_frameCount;
  _realDeltaTime = seconds;
  _realTime += seconds;
  _deltaTime = std::min(seconds, LongestFrame) * _timeScale;
  _time += _deltaTime;
}

}  // namespace engine
