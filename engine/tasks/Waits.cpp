/*
 * Keeps suspended coroutines in lines, one for each frame phase and one for delays, and resumes
 * them from callbacks of the frame loop. A wait enters the room when it is awaited, and the room
 * listens to a phase just while someone waits for it. On each call, waits that are over go on and
 * the others return to their line.
 */
#include "engine/tasks/Waits.h"

#include "engine/base/Failure.h"

namespace engine {

// Where coroutines stand that wait for a frame.
class WaitingRoom final : public Module {
 public:
  void Enter(Wait& wait) {
    _lines[size_t(wait._phase)].push_back(wait);
    Follow(wait._phase);
  }

  void Enter(Delay& delay) {
    _delays.push_back(delay);
    Follow(FramePhase::Waits);
  }

 private:
  // Following a phase anew whenever someone waits for it puts us behind all that happens in it.
  void Follow(FramePhase phase) {
    auto& frames = _frames[size_t(phase)];
    if (!frames) frames = The<FrameLoop>().On(phase, [this, phase] { CallUp(phase); });
  }

  void CallUp(FramePhase phase) {
    // Delays come first, so a coroutine that goes on here and then yields to this phase still
    // joins the line below and goes on in the same frame.
    if (phase == FramePhase::Waits) CallUpDelays();

    // Who comes from now on waits for the next time.
    auto& line = _lines[size_t(phase)];
    WaitingLine<Wait> present;
    present.swap(line);
    while (!present.empty()) {
      Wait& next = present.front();
      // Taken out before it goes on: the wait may lie in the coroutine's frame and be gone
      // afterwards.
      present.pop_front();
      if (next.IsOver()) {
        next.GoOn();
      } else {
        line.push_back(next);
      }
    }

    if (line.empty() && (phase != FramePhase::Waits || _delays.empty())) {
      // The slot is emptied, so that the next `Follow` listens anew.
      std::exchange(_frames[size_t(phase)], nullptr)->Dispose();
    }
  }

  void CallUpDelays() {
    WaitingLine<Delay> due;
    for (auto i = _delays.begin(); i != _delays.end();) {
      // Steps on first, as unlinking the delay would invalidate the iterator.
      Delay& delay = *i++;
      if (delay.Overdue() < 0) continue;
      delay.unlink();
      due.push_back(delay);
    }
    due.sort([](const Delay& a, const Delay& b) { return a.Overdue() > b.Overdue(); });
    Coroutines::ResumeAll(std::move(due));
  }

  std::array<WaitingLine<Wait>, FramePhaseCount> _lines;
  std::array<Ref<Listening>, FramePhaseCount> _frames;
  WaitingLine<Delay> _delays;
};

void Wait::await_suspend(Suspension suspension) {
  Suspend(suspension);
  The<WaitingRoom>().Enter(*this);
}

DelayFrames::DelayFrames(int frames) : Wait(FramePhase::Waits), _lastFrame(The<Clock>().FrameCount() + frames) {}

bool DelayFrames::IsOver() { return The<Clock>().FrameCount() >= _lastFrame; }

WaitUntil::WaitUntil(std::function<bool()> condition) : Wait(FramePhase::Waits), _condition(std::move(condition)) {}

void WaitUntil::await_resume() const {
  if (_failure) std::rethrow_exception(_failure);
}

bool WaitUntil::Abandon() {
  // Set before `GoOn`, since the resumed coroutine reads it in `await_resume`.
  _failure = std::make_exception_ptr(OperationCancelled());
  GoOn();
  return true;
}

bool WaitUntil::IsOver() {
  try {
    return _condition();
  } catch (...) {
    // Kept for `await_resume`, so that the exception reaches the one who waits and not the frame
    // loop.
    _failure = std::current_exception();
    return true;
  }
}

Delay::Delay(float seconds, TimeKind time) : _time(time), _end(The<Clock>().Now(time) + seconds) {}

void Delay::await_suspend(Suspension suspension) {
  Suspend(suspension);
  The<WaitingRoom>().Enter(*this);
}

// Measured on the delay's own clock, which lets `CallUpDelays` compare game and real delays by how
// long they are overdue.
double Delay::Overdue() const { return The<Clock>().Now(_time) - _end + Clock::Rounding; }

}  // namespace engine
