/*
 * Steps the game's tweens once a frame and ends them by target. Callbacks may make or end tweens
 * at any point, so the loops go by index and leavers are erased only after the pass.
 */
#include "engine/tweens/Tweens.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

Tweens::Tweens() {
  The<FrameLoop>().Always(FramePhase::Tweens, [this] { Run(); });
}

Tweens::~Tweens() {
  // Emptying the list first keeps the loop clear of changes that callbacks make to it.
  for (auto& tween : std::exchange(_tweens, {})) tween->Kill();
}

void Tweens::Run() {
  auto& clock = The<Clock>();
  // Capped so that a long stall does not make tweens on real time leap ahead.
  float real = std::min(clock.RealDeltaTime(), Clock::LongestFrame);
  auto isLeaving = [](const Ref<Tween>& tween) { return !tween->_isActive || tween->_sequence; };
  bool hasLeavers = false;

  // Those that are made meanwhile start in the next frame.
  for (size_t i = 0, count = _tweens.size(); i < count; ++i) {
    // Refers to the tween, not its place in the list, which may be reallocated when a callback
    // adds another.
    Tween& tween = *_tweens[i];
    float seconds = tween._time == TimeKind::Game ? clock.DeltaTime() : real;
    if (tween._isPlaying && seconds > 0) {
      tween.Advance(seconds);
    } else {
      tween.EndIfOrphaned();
    }
    hasLeavers |= isLeaving(_tweens[i]);
  }
  if (hasLeavers) std::erase_if(_tweens, isLeaving);
}

void Tweens::End(const Object* target, bool complete) {
  if (!target) return;
  for (size_t i = 0; i < _tweens.size(); ++i) {
    // Parts of a sequence are left to the sequence.
    if (!_tweens[i]->_sequence) _tweens[i]->EndWith(target, complete);
  }
}

void KillTweens(const Ref<Object>& target) { The<Tweens>().End(target.Identity(), false); }

void CompleteTweens(const Ref<Object>& target) { The<Tweens>().End(target.Identity(), true); }

void Cancel(const Ref<Tween>& tween) {
  if (tween) tween->Kill();
}

}  // namespace engine
