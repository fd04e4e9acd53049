/*
 * Runs a frame: it moves the clock, collects work from other threads, calls the phases in order
 * and finally releases the objects that were kept. Fixed steps are counted down in
 * `_untilFixedStep`, which `FixedSteps` reads through a pointer.
 */
#include "engine/frame/FrameLoop.h"

#include "engine/base/MainThread.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FixedSteps.h"

namespace engine {

FrameLoop::FrameLoop() : _clock(The<Clock>()) {
  The<FixedSteps>()._untilNext = &_untilFixedStep;
  Always(FramePhase::Waits, [this] {
    for (auto& work : std::exchange(_posted, {})) LogFailures(work);
  });
}

void FrameLoop::Step(float seconds) {
  _clock.BeginFrame(seconds);
  // Taken once, so what is posted during the frame waits for the next one. The work itself runs in
  // `Waits`.
  _posted = MainThread::TakePosted();
  for (auto phase = FramePhase::Input; phase <= FramePhase::CleanUp; phase = FramePhase(int(phase) + 1)) {
    if (phase == FramePhase::FixedUpdate) {
      RunFixedSteps();
    } else {
      Run(phase);
    }
  }
  LetGoOfKept();
}

void FrameLoop::LetGoOfKept() {
  // One that goes may take others with it, which come here first.
  while (!_kept.empty()) {
    // The object goes at the end of this round, when it is already out of the list, so its
    // destructor may add others.
    auto last = std::move(_kept.back());
    _kept.pop_back();
  }
}

void FrameLoop::Run(FramePhase phase) { _phases[static_cast<size_t>(phase)].CallEach(); }

void FrameLoop::RunFixedSteps() {
  auto& steps = The<FixedSteps>();
  _untilFixedStep -= _clock.DeltaTime();
  while (_untilFixedStep < 0) {
    // Counted before the callbacks, so that `ToCome` leaves out the running step. From -0.05 with
    // steps of 0.02 it goes to -0.03, -0.01 and 0.01: three steps, with 2, 1 and 0 to come.
    _untilFixedStep += steps.Length();
    Run(FramePhase::FixedUpdate);
    steps.Ending().CallEach();
  }
}

void KeepUntilFrameEnds(Ref<Object> object) {
  if (Runtime::IsRunning() && !Runtime::Current().IsEnding()) The<FrameLoop>()._kept.push_back(std::move(object));
}

}  // namespace engine
