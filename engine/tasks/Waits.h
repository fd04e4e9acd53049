#pragma once

#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/tasks/Coroutines.h"

namespace engine {

// A pause that ends with a frame: `co_await Delay(0.5f)`.
class Wait : public Waiter {
 public:
  explicit Wait(FramePhase phase) : _phase(phase) {}
  virtual ~Wait() = default;

  void await_suspend(Suspension suspension);

 private:
  friend class WaitingRoom;

  virtual bool IsOver() = 0;

  FramePhase _phase;
};

// Until this phase runs next, which may be in the same frame: right after the updates unless told otherwise. Those who
// wait for a phase go on after its other callbacks.
class Yield final : public Wait {
 public:
  explicit Yield(FramePhase phase = FramePhase::Waits) : Wait(phase) {}

  bool await_ready() const { return false; }
  void await_resume() const {}

 private:
  bool IsOver() override { return true; }
};

// So many frames: 1 is the next one, with 0 there is no wait.
class DelayFrames final : public Wait {
 public:
  explicit DelayFrames(int frames);

  bool await_ready() { return IsOver(); }
  void await_resume() const {}

 private:
  bool IsOver() override;

  int _lastFrame;
};

// Until a condition holds; goes on at once if it does already. It is asked once in each frame, and must change nothing.
// Throws `OperationCancelled` if it doesn't hold in the frame after the one who waits has ended.
class WaitUntil final : public Wait {
 public:
  explicit WaitUntil(std::function<bool()> condition);

  bool await_ready() const { return _condition(); }
  void await_resume() const;

  bool Abandon() override;

 private:
  bool IsOver() override;

  std::function<bool()> _condition;
  std::exception_ptr _failure;
};

// So many seconds; those of the game stand still while it is paused. Those that end with the same frame go on in the
// order in which they fell due.
class Delay final : public Waiter {
 public:
  explicit Delay(float seconds, TimeKind time = TimeKind::Game);

  bool await_ready() const { return false; }
  void await_suspend(Suspension suspension);
  void await_resume() const {}

 private:
  friend class WaitingRoom;

  // For how long it has been over.
  double Overdue() const;

  TimeKind _time;
  double _end;
};

}  // namespace engine
