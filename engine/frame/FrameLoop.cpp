#include "engine/frame/FrameLoop.h"

#include "engine/base/MainThread.h"
#include "engine/frame/Clock.h"

namespace engine {

FrameLoop::FrameLoop() : _clock(The<Clock>()) {
  On(FramePhase::Waits, [] { MainThread::RunPosted(); });
}

void FrameLoop::Step(float seconds) {
  _clock.BeginFrame(seconds);
  for (auto phase = FramePhase::Input; phase <= FramePhase::CleanUp; phase = FramePhase(int(phase) + 1)) {
    if (phase == FramePhase::FixedUpdate) {
      RunFixedSteps();
    } else {
      Run(phase);
    }
  }
}

void FrameLoop::Run(FramePhase phase) { _phases[static_cast<size_t>(phase)].CallEach(); }

void FrameLoop::RunFixedSteps() {
  _untilFixedStep -= _clock.DeltaTime();
  while (_untilFixedStep < 0) {
    _untilFixedStep += Clock::FixedStep;
    Run(FramePhase::FixedUpdate);
  }
}

}  // namespace engine
