#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"
#include "engine/frame/Clock.h"

namespace engine {

// The even steps of game time in which `OnFixedUpdate` is called and bodies move: none, one or several in a frame.
class FixedSteps final : public Module {
 public:
  float Length() const { return _length; }
  void SetLength(float seconds);

  // Called at the end of each, when all who work in `FramePhase::FixedUpdate` are done.
  CallbackList<>& Ending() { return _ending; }

  // How many are still to come in this frame.
  int ToCome() const { return int(std::ceil(std::max(-*_untilNext / _length, 0.0f))); }
  // Which part of the time from the last one to the next has passed.
  float Share() const { return std::clamp(1 - *_untilNext / _length, 0.0f, 1.0f); }
  // The next one comes a whole step from now, whatever was before.
  void Restart() { *_untilNext = _length; }

 private:
  friend class FrameLoop;

  float _length = Clock::FixedStep;
  CallbackList<> _ending;
  // Counted by the frame loop.
  float* _untilNext = nullptr;
};

}  // namespace engine
