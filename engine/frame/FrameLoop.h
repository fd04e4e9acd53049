#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"

namespace engine {

class Clock;

// What happens in a frame, in this order.
enum class FramePhase {
  Input,        // what the player did since the last frame: input actions, then pointer events
  FixedUpdate,  // none, one or several times: physics and what must run at an even pace
  Start,        // scene components that are new
  Update,       // the game's own work
  Waits,        // coroutines whose wait is over, and timers
  Tweens,
  LateUpdate,  // what follows something that moved in this frame
  Layout,
  Draw,
  EndOfFrame,  // after the picture is complete: captures, decisions on a whole frame's gestures
  CleanUp,     // scene objects destroyed in this frame go, scenes are swapped
};
constexpr size_t FramePhaseCount = size_t(FramePhase::CleanUp) + 1;

// Drives everything that happens over time. Each frame runs through the phases, and within a phase through the
// callbacks in the order in which they came. What a callback throws is logged, and the next one is called.
class FrameLoop final : public Module {
 public:
  FrameLoop();

  // Ends when the result is disposed.
  template <class Callback>
  [[nodiscard("It must end with its owner: AddTo(this, ...)")]] Ref<Listening> On(FramePhase phase, Callback callback) {
    return _phases[static_cast<size_t>(phase)].Add(std::move(callback));
  }
  // For modules, which last as long as the loop does.
  template <class Callback>
  void Always(FramePhase phase, Callback callback) {
    _phases[static_cast<size_t>(phase)].Add(std::move(callback));
  }
  void Attach(FramePhase phase, const Ref<Listener<>>& listener) {
    _phases[static_cast<size_t>(phase)].Attach(listener);
  }

  // Runs one frame, which comes that many real seconds after the last.
  void Step(float seconds);

  void OnGameEnds() override { LetGoOfKept(); }

 private:
  friend void KeepUntilFrameEnds(Ref<Object> object);

  void LetGoOfKept();
  void Run(FramePhase phase);
  void RunFixedSteps();

  std::array<CallbackList<>, FramePhaseCount> _phases;
  Clock& _clock;
  float _untilFixedStep = 0;
  // What other threads had posted when the frame began.
  std::vector<std::function<void()>> _posted;
  std::vector<Ref<Object>> _kept;
};

// For something that ends while a function of it may still be running. Does nothing without a game.
void KeepUntilFrameEnds(Ref<Object> object);

}  // namespace engine
