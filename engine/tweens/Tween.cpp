/*
 * Runs the life of a tween: settings, playing, seeking, callbacks and the end. Advance, Goto,
 * Rewind and Complete all lead to Seek, which updates position and completion before Work begins
 * the tween if needed and applies the new moment. Seek then raises the callbacks, kills a tween
 * that has arrived unless it is kept or part of a sequence, and wakes those who await it. Kill may
 * come from any callback along the way, so releasing what the tween holds is put off while Work is
 * running.
 */
#include "engine/tweens/Tween.h"

#include "engine/base/Log.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace engine {

// A tween that is killed in the middle of its work lets go of things only when that is done.
class Tween::Working {
 public:
  explicit Working(Tween& tween) : _tween(tween), _wasWorking(std::exchange(tween._isWorking, true)) {}
  ~Working() {
    _tween._isWorking = _wasWorking;
    // Work can be entered again from a callback. Only the outermost one may let go, or the
    // functions still running further out would be destroyed.
    if (!_tween._isActive && !_wasWorking) _tween.Forget();
  }

 private:
  Tween& _tween;
  bool _wasWorking;
};

// What is no number counts as none: a distance of nothing over a speed of nothing.
Tween::Tween(std::optional<Lifeline> owner, double duration, Easing easing)
    : _duration(std::max(0.0, duration)), _owner(std::move(owner)), _easing(std::move(easing)) {
  // Only the base part exists at this point, so Add must not call a virtual method on the tween.
  The<Tweens>().Add(*this);
}

Ref<Tween> Tween::SetEase(const Easing& easing) {
  if (easing.IsSet()) _easing = easing;
  return this;
}

Ref<Tween> Tween::SetDelay(float seconds) {
  _delay = std::max(0.0f, seconds);
  // While the tween still waits, this starts the wait anew: a delay of 2 puts it at -2. Once it
  // has left its start, the delay matters only after a rewind.
  if (!_isUnderWay) _position = -_delay;
  return this;
}

Ref<Tween> Tween::SetLoops(int count, Loop loop) {
  // Any negative count means endless, and 0 becomes 1.
  _loops = count < 0 ? Endless : std::max(1, count);
  _loop = loop;
  return this;
}

Ref<Tween> Tween::SetTarget(Ref<Object> target) {
  _target = std::move(target);
  return this;
}

Ref<Tween> Tween::SetTime(TimeKind time) {
  _time = time;
  return this;
}

Ref<Tween> Tween::SetAutoKill(bool isAutoKill) {
  _isAutoKill = isAutoKill;
  return this;
}

Ref<Tween> Tween::OnStart(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Start, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnPlay(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Play, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnPause(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Pause, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnUpdate(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Update, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnComplete(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Complete, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnRewind(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Rewind, std::move(owner), std::move(callback));
}
Ref<Tween> Tween::OnKill(Lifeline owner, std::function<void()> callback) {
  return SetCallback(Event::Kill, std::move(owner), std::move(callback));
}

Ref<Tween> Tween::Play() {
  _isBackwards = false;
  // A complete tween has nothing left ahead, so only its direction changes. It takes a Rewind or
  // Restart to run again.
  SetPlaying(!_isComplete);
  return this;
}

Ref<Tween> Tween::PlayBackwards() {
  _isBackwards = true;
  // A tween that hasn't left its start has no way back, and is paused instead.
  SetPlaying(_isUnderWay);
  return this;
}

Ref<Tween> Tween::Pause() {
  SetPlaying(false);
  return this;
}

Ref<Tween> Tween::Rewind() {
  Pause();
  EndIfOrphaned();
  // Seek returns early for a tween that isn't under way, so the start value has to be read here.
  // This also marks it as under way, which lets the Seek below take it back properly.
  if (_isActive && !_hasBegun) Work(false, false);
  Seek(BeforeStart, true);
  return this;
}

Ref<Tween> Tween::Restart() {
  Rewind();
  return Play();
}

Ref<Tween> Tween::Goto(float position) {
  Pause();
  Seek(std::max(0.0f, position), true);
  return this;
}

void Tween::Complete(bool withCallbacks) {
  if (_loops != Endless) Seek(TotalDuration(), withCallbacks);
}

void Tween::Kill() {
  if (!_isActive) return;
  // The callbacks or Forget may drop the last reference to this tween, so one is held until the
  // end.
  Ref<Tween> self = this;
  // Cleared before OnKill is raised, so a Kill from inside that callback does nothing.
  _isActive = _isPlaying = false;
  Raise(Event::Kill);
  if (!_isWorking) Forget();
  if (_sequence) std::exchange(_sequence, nullptr)->OnTweenKilled();
  Coroutines::ResumeAll(std::move(_waiters));
}

void Tween::Advance(float seconds) {
  if (_isBackwards) return Seek(_position - seconds, true);
  double position = _position + seconds;
  // A position within rounding of the end counts as arrived, so that summed frame times don't cost
  // an extra frame.
  Seek(position + Clock::Rounding < TotalDuration() ? position : AtEnd, true);
}

void Tween::Seek(double position, bool withCallbacks) {
  if (!_isActive) return;
  if (IsOrphaned()) return Kill();

  double end = TotalDuration();
  bool isBack = position <= 0 && position < _position;
  bool wasComplete = std::exchange(_isComplete, position >= end);
  _position = std::clamp(position, -_delay, end);
  // Still in its delay: the time is counted, but nothing begins yet.
  if (position < 0 && !_isUnderWay) return;

  if (!Work(isBack, withCallbacks)) return;
  bool hasArrived = _isComplete && !wasComplete;
  // Comes before the callbacks, so that one which plays the tween again isn't overruled.
  if (hasArrived || isBack) _isPlaying = false;
  if (withCallbacks) {
    Raise(Event::Update);
    if (hasArrived) Raise(Event::Complete);
    if (isBack) Raise(Event::Rewind);
  }
  if (!hasArrived) return;
  // A callback may have sent it on its way again.
  if (_isComplete && _isAutoKill && !_sequence) Kill();
  Coroutines::ResumeAll(std::move(_waiters));
}

bool Tween::Work(bool isBack, bool withCallbacks) {
  Working working(*this);
  try {
    // Begin comes before OnStart, so a value changed in that callback is no longer read as the
    // start.
    if (!std::exchange(_hasBegun, true)) Begin();
    bool isLeaving = !std::exchange(_isUnderWay, !isBack);
    if (isLeaving && withCallbacks) {
      Raise(Event::Start);
      if (IsOrphaned()) Kill();
    }
    if (_isActive) Apply(Now(), withCallbacks);
  } catch (...) {
    // Covers what reading or writing the value throws. Callbacks handle their own failures in
    // Call.
    Log::Exception();
    Kill();
  }
  return _isActive;
}

double Tween::TotalDuration() const {
  // Without length, endless loops are over at once too, which also spares Now a division by zero.
  if (_duration == 0) return 0;
  return _loops == Endless ? std::numeric_limits<double>::infinity() : _duration * _loops;
}

Tween::Moment Tween::Now() const {
  Moment now;
  if (_isComplete) {
    // Dividing would give lap 3 and progress 0 at the end of 3 loops, so the last lap is named
    // outright.
    now = {.Lap = std::max(1, _loops) - 1, .Progress = 1};
  } else if (_position > 0) {
    double laps = _position / _duration;
    now.Lap = int64_t(laps);
    now.Progress = float(laps - double(now.Lap));
  }
  // With loops of 2 seconds, position 2.5 is lap 1 at 0.25, which on the way back shows 0.75.
  if (IsReturning(now.Lap)) now.Progress = 1 - now.Progress;
  return now;
}

void Tween::Forget() {
  _callbacks.clear();
  _target = nullptr;
}

void Tween::EndWith(const Object* target, bool complete) {
  if (_target.Identity() != target && (!_owner || _owner->Owner() != target)) return;
  if (complete) Complete();
  // Still needed after Complete, which leaves kept and endless tweens alive.
  Kill();
}

void Tween::EndIfOrphaned() {
  if (IsOrphaned()) Kill();
}

void Tween::SetPlaying(bool isPlaying) {
  if (!_isActive || _isPlaying == isPlaying) return;
  _isPlaying = isPlaying;
  Raise(isPlaying ? Event::Play : Event::Pause);
}

Ref<Tween> Tween::SetCallback(Event event, Lifeline owner, std::function<void()> callback) {
  std::erase_if(_callbacks, [event](auto& entry) { return entry.first == event; });
  // A tween that is gone has already released its callbacks and must not collect new ones.
  if (callback && _isActive) {
    _callbacks.emplace_back(event, std::make_shared<const Callback>(Callback{std::move(owner), std::move(callback)}));
  }
  return this;
}

void Tween::Raise(Event event) {
  auto entry = std::ranges::find(_callbacks, event, [](auto& entry) { return entry.first; });
  if (entry == _callbacks.end() || Runtime::Current().IsEnding()) return;
  // A callback may remove itself.
  auto callback = entry->second;
  callback->Call();
}

void Tween::Callback::Call() const {
  LogFailures([this] { Owner.Call(Function); });
}

// The end stands in as the start until Begin reads the real one.
template <class T>
ValueTween<T>::ValueTween(std::optional<Lifeline> owner, std::function<T()> get, std::function<void(T)> set, T end,
                          float duration)
    : Tween(std::move(owner), duration, Ease::OutQuad),
      _get(std::move(get)),
      _set(std::move(set)),
      _start(end),
      _end(end) {}

// Both functions may hold references to the object they change, which are released here.
template <class T>
void ValueTween<T>::Forget() {
  Tween::Forget();
  _get = nullptr;
  _set = nullptr;
}

// The constructor is defined only in this file, so another value type needs a line here and an
// extern one in the header.
template class ValueTween<float>;
template class ValueTween<Vec2>;
template class ValueTween<Vec3>;
template class ValueTween<Vec4>;
template class ValueTween<Quat>;
template class ValueTween<Color>;

}  // namespace engine
