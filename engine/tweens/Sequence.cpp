/*
 * Keeps a timeline of steps sorted by start time and plays it by seeking the tweens in it. Tweens
 * and callbacks go in through Add, which fixes their start and end while the sequence is still
 * open. Once it runs, the base class calls Apply, which turns lap and progress into a playhead,
 * and MoveTo carries that playhead over the steps in between, forward or back. Tweens that are
 * killed report through OnTweenKilled, so that an endless sequence can end with its last one.
 */
#include "engine/tweens/Sequence.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"

namespace engine {

Ref<Sequence> Sequence::Append(const Ref<Tween>& tween) { return Add(_duration, tween); }

Ref<Sequence> Sequence::Append(Lifeline owner, std::function<void()> callback) {
  return Add({.Start = _duration, .End = _duration, .Calling = Callback{std::move(owner), std::move(callback)}});
}

Ref<Sequence> Sequence::AppendInterval(float seconds) {
  CheckOpen();
  _lastStart = _duration;
  _duration += std::max(0.0f, seconds);
  return this;
}

Ref<Sequence> Sequence::Join(const Ref<Tween>& tween) { return Add(_lastStart, tween); }

Ref<Sequence> Sequence::Insert(float at, const Ref<Tween>& tween) { return Add(std::max(0.0f, at), tween); }

Ref<Sequence> Sequence::Insert(float at, Lifeline owner, std::function<void()> callback) {
  at = std::max(0.0f, at);
  return Add({.Start = at, .End = at, .Calling = Callback{std::move(owner), std::move(callback)}});
}

Ref<Sequence> Sequence::PrependInterval(float seconds) {
  CheckOpen();
  seconds = std::max(0.0f, seconds);
  // Start and end move by the same amount for all steps, so the sorting holds.
  for (auto& step : _steps) {
    step.Start += seconds;
    step.End += seconds;
  }
  _lastStart += seconds;
  _duration += seconds;
  return this;
}

Ref<Sequence> Sequence::Add(double at, const Ref<Tween>& tween) {
  CheckOpen();
  if (!tween->_isActive) return this;
  if (tween->_sequence) throw ArgumentError("The tween is part of a sequence already");
  if (tween->_loops == Endless) {
    Log::Warning("An endless tween runs only once in a sequence; make the sequence endless instead");
    tween->_loops = 1;
  }
  tween->_sequence = this;
  // Set directly instead of by Pause, so no OnPause is raised. From here on only the sequence
  // moves the tween.
  tween->_isPlaying = false;
  ++_tweens;
  // Taken before the delay is added, so a Join lines up with the slot: appended at 2 with a delay
  // of 0.5, this tween starts at 2.5, but one joined to it starts at 2.
  _lastStart = at;
  // Its delay is part of the timeline now.
  at += std::exchange(tween->_delay, 0);
  return Add({.Start = at, .End = at + tween->TotalDuration(), .Moving = tween});
}

Ref<Sequence> Sequence::Add(Step step) {
  CheckOpen();
  _duration = std::max(_duration, step.End);
  // Goes behind the steps with an equal start, so that ties run in the order they were added.
  _steps.insert(std::ranges::upper_bound(_steps, step.Start, {}, &Step::Start), std::move(step));
  return this;
}

void Sequence::CheckOpen() const {
  if (_hasBegun || !_isActive) throw InvalidOperation("A sequence takes nothing more once it has begun");
}

void Sequence::Apply(const Moment& now, bool withCallbacks) {
  // However many laps were skipped, only the old one is finished before the newest is shown. Under
  // Loop::Restart a jump from lap 0 to lap 9 passes each callback twice, not ten times.
  if (now.Lap > _lap) {
    EndIfOrphaned();
    MoveTo(PlayheadAt(IsReturning(_lap) ? 0 : 1), withCallbacks);
    if (_loop == Loop::Restart) MoveTo(BeforeStart, false);
  }
  _lap = now.Lap;
  MoveTo(_isUnderWay ? PlayheadAt(now.Progress) : BeforeStart, withCallbacks);
}

double Sequence::PlayheadAt(float progress) const { return _duration * std::clamp(Eased(progress), 0.0f, 1.0f); }

void Sequence::MoveTo(double playhead, bool withCallbacks) {
  // Back at the start it is before everything, and passes all of it anew.
  if (playhead <= 0 && playhead < _playhead) playhead = BeforeStart;
  double from = std::exchange(_playhead, playhead);
  playhead < from ? MoveBack(from, playhead, withCallbacks) : MoveForward(from, playhead, withCallbacks);
}

void Sequence::MoveForward(double from, double to, bool withCallbacks) {
  double reached = from + Clock::Rounding, reach = to + Clock::Rounding;
  for (auto& step : _steps) {
    // A callback may kill the sequence in this loop. The steps stay valid, since Forget waits
    // until the work is done.
    if (!_isActive || step.Start > reach) return;
    if (step.End <= reached) continue;
    if (step.Moving) {
      // A start within the tolerance can lie just after the playhead. Without the clamp the
      // position would be negative, and Seek would not begin the tween.
      step.Moving->Seek(step.End <= reach ? AtEnd : std::max(0.0, to - step.Start), withCallbacks);
    } else if (withCallbacks) {
      step.Calling->Call();
    }
  }
}

void Sequence::MoveBack(double from, double to, bool withCallbacks) {
  // Goes from last to first, so that where several tweens change one value, the earliest has the
  // last word.
  for (auto step = _steps.rbegin(); step != _steps.rend() && _isActive; ++step) {
    if (step->Moving && step->Start < from && step->End > to) step->Moving->Seek(to - step->Start, withCallbacks);
  }
}

void Sequence::Forget() {
  Tween::Forget();
  for (auto& step : std::exchange(_steps, {})) {
    if (step.Moving) step.Moving->Kill();
  }
}

void Sequence::EndWith(const Object* target, bool complete) {
  Tween::EndWith(target, complete);
  // Ending a tween can end the sequence and empty the list, hence the index and the reference held
  // for the call.
  for (size_t i = 0; i < _steps.size(); ++i) {
    if (Ref<Tween> moving = _steps[i].Moving) moving->EndWith(target, complete);
  }
}

void Sequence::EndIfOrphaned() {
  Tween::EndIfOrphaned();
  for (size_t i = 0; i < _steps.size(); ++i) {
    if (Ref<Tween> moving = _steps[i].Moving) moving->EndIfOrphaned();
  }
  // Nobody would ever notice it again. One that is kept would stay for good.
  auto isSpent = [](const Step& step) { return step.Moving ? !step.Moving->_isActive : step.Calling->Owner.IsCut(); };
  // A playing sequence with a finite number of loops arrives by itself and needs no such end.
  bool wouldLast = _loops == Endless || !_isPlaying;
  if (wouldLast && !_sequence && !_steps.empty() && std::ranges::all_of(_steps, isSpent)) Kill();
}

// Clearing the link keeps a nested sequence from being counted again when it is killed itself
// later.
void Sequence::OnTweenKilled() {
  if (--_tweens > 0) return;
  if (_loops == Endless) return Kill();
  // Nothing moves in it any more, so an endless one above needn't go on for its sake.
  if (_sequence) std::exchange(_sequence, nullptr)->OnTweenKilled();
}

}  // namespace engine
