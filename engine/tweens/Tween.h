#pragma once

#include "engine/base/Lifetime.h"
#include "engine/frame/Clock.h"
#include "engine/math/Color.h"
#include "engine/math/Easing.h"
#include "engine/math/Mix.h"
#include "engine/tasks/Coroutines.h"

namespace engine {

class Sequence;

// Something that changes over a while: a thing moves, fades or grows, a number counts up.
//
//     ScaleTo(_view->Star, 1.2f, 0.3f)->SetEase(Ease::OutBack)->OnComplete(this, [this] { ... });
//     co_await MoveTo(_view->Boat, harbour, 5);
//
// A tween starts by itself, reads the value to start from when it begins, and is gone once it has arrived. One that is
// kept, by `SetAutoKill(false)`, can be played again, also backwards, until it is killed. Every call is allowed on a
// tween that is gone, and does nothing.
//
// Whoever gives it a function names the function's owner, and once that has ended the function is called no more. The
// tween ends quietly with its target, or with the owner of the functions that move it; `KillTweens` ends it sooner.
// What functions and callbacks throw is logged; a tween that can't go on is killed.
class Tween : public Object {
 public:
  static constexpr int Endless = -1;
  enum class Loop { Restart, BackAndForth };

  // Changes what `get` reads and `set` writes, from its value at the start to `end`.
  template <class Getter, class Setter, class Value = std::invoke_result_t<Getter>>
  static Ref<Tween> To(Lifeline owner, Getter get, Setter set, std::type_identity_t<Value> end, float duration);

  // The same for a property of an object, which becomes the tween's target. A helper for one is a single line:
  //
  //     Ref<Tween> FadeTo(const Ref<Graphic>& graphic, float alpha, float duration) {
  //       return Tween::To(graphic, &Graphic::Alpha, &Graphic::SetAlpha, alpha, duration);
  //     }
  template <class Owner, class Getter, class Setter, class Value = std::invoke_result_t<Getter, Owner&>>
  static Ref<Tween> To(const Ref<Owner>& owner, Getter get, Setter set, std::type_identity_t<Value> end,
                       float duration);

  // For a field that anyone may set: `Tween::To(group, &CanvasGroup::Alpha, 0, duration)`.
  template <class Owner, class Class, class Value>
  static Ref<Tween> To(const Ref<Owner>& owner, Value Class::* field, std::type_identity_t<Value> end, float duration);

  // Hands `set` what lies between two values: `Tween::FromTo(this, 0, 1, 0.5f, [this](float share) {...})`.
  template <class Value, class Mixed = decltype(Mix(Value(), Value(), 0.5f))>
  static Ref<Tween> FromTo(Lifeline owner, Value from, std::type_identity_t<Value> to, float duration,
                           std::type_identity_t<std::function<void(Mixed)>> set);

  // An unset easing leaves the one that it has.
  Ref<Tween> SetEase(const Easing& easing);
  Ref<Tween> SetEase(const Easing& easing, float overshoot) { return SetEase(easing.WithOvershoot(overshoot)); }
  // Waits so long before it begins, but not again before each loop.
  Ref<Tween> SetDelay(float seconds);
  // How many times it goes its way; going back counts as one.
  Ref<Tween> SetLoops(int count, Loop loop = Loop::Restart);
  Ref<Tween> SetTarget(Ref<Object> target);
  // With real time it also moves while the game is paused.
  Ref<Tween> SetTime(TimeKind time);
  Ref<Tween> SetAutoKill(bool isAutoKill);

  // There is one callback of each kind: a new one takes the place of the old, an empty one removes it. The
  // tween goes on without one whose owner has ended.
  Ref<Tween> OnStart(Lifeline owner, std::function<void()> callback);     // it leaves its start
  Ref<Tween> OnPlay(Lifeline owner, std::function<void()> callback);      // it was paused and plays again
  Ref<Tween> OnPause(Lifeline owner, std::function<void()> callback);     // it was playing and is paused
  Ref<Tween> OnUpdate(Lifeline owner, std::function<void()> callback);    // it has moved
  Ref<Tween> OnComplete(Lifeline owner, std::function<void()> callback);  // it has arrived
  Ref<Tween> OnRewind(Lifeline owner, std::function<void()> callback);    // it is back at its start
  Ref<Tween> OnKill(Lifeline owner, std::function<void()> callback);      // it is gone, whether it had arrived or not

  Ref<Tween> Play();
  Ref<Tween> PlayBackwards();
  Ref<Tween> Pause();
  // Goes back to before its start, delay included, and waits there. Settles the start value if it hadn't begun yet.
  Ref<Tween> Rewind();
  Ref<Tween> Restart();
  // Goes to so many seconds after its start, and waits there.
  Ref<Tween> Goto(float position);

  // Goes to its end at once; without callbacks, only `OnKill` hears of it. Does nothing to an endless tween.
  void Complete(bool withCallbacks = true);
  // Leaves everything where it is.
  void Kill();

  // Until it is gone.
  bool IsActive() const { return _isActive; }
  bool IsPlaying() const { return _isPlaying; }
  bool IsBackwards() const { return _isBackwards; }
  bool IsComplete() const { return _isComplete; }
  // In seconds after its start, through all loops.
  float Position() const { return float(std::max(0.0, _position)); }
  const Ref<Object>& Target() const { return _target; }

  // Whoever awaits a tween goes on when it has arrived or is gone.
  bool IsOver() const { return _isComplete || !_isActive; }
  void Await(Waiter& waiter) { _waiters.push_back(waiter); }

 protected:
  // How far a tween has come, and in which of its loops.
  struct Moment {
    int64_t Lap = 0;
    float Progress = 0;
  };

  Tween(std::optional<Lifeline> owner, double duration, Easing easing);

  virtual void Begin() {}
  virtual void Apply(const Moment& now, bool withCallbacks) = 0;
  // Lets go of all that it refers to; never called in the middle of its work.
  virtual void Forget();
  // Ends it if this is its target.
  virtual void EndWith(const Object* target, bool complete);
  virtual void EndIfOrphaned();

  float Eased(float progress) const { return _easing.At(progress); }

 private:
  friend class Sequence;
  friend class Tweens;

  enum class Event : uint8_t { Start, Play, Pause, Update, Complete, Rewind, Kill };

  // A function that is called for as long as its owner lasts.
  struct Callback {
    Lifeline Owner;
    std::function<void()> Function;

    void Call() const;
  };

  static constexpr double BeforeStart = -std::numeric_limits<double>::infinity();
  static constexpr double AtEnd = std::numeric_limits<double>::infinity();

  class Working;

  // What it moves, or for whom, has ended.
  bool IsOrphaned() const {
    return (_target.Identity() && _target.Identity()->HasEnded()) || (_owner && _owner->IsCut());
  }

  double TotalDuration() const;
  Moment Now() const;
  bool IsReturning(int64_t lap) const { return _loop == Loop::BackAndForth && lap % 2 == 1; }

  void Advance(float seconds);
  // Takes it to another place on its way, with all that happens there.
  void Seek(double position, bool withCallbacks);
  // Answers whether it can go on.
  bool Work(bool isBack, bool withCallbacks);

  void SetPlaying(bool isPlaying);
  Ref<Tween> SetCallback(Event event, Lifeline owner, std::function<void()> callback);
  void Raise(Event event);

  // From minus the delay to the end of the last loop.
  double _position = 0;
  double _delay = 0;
  // Of one loop.
  double _duration;
  int _loops = 1;
  Loop _loop = Loop::Restart;
  TimeKind _time = TimeKind::Game;
  bool _isActive = true;
  bool _isPlaying = true;
  bool _isBackwards = false;
  bool _isComplete = false;
  bool _isAutoKill = true;
  bool _hasBegun = false;
  // Whether it has left its start.
  bool _isUnderWay = false;
  bool _isWorking = false;
  Ref<Object> _target;
  std::optional<Lifeline> _owner;
  Sequence* _sequence = nullptr;
  Easing _easing;
  std::vector<std::pair<Event, std::shared_ptr<const Callback>>> _callbacks;
  WaitingLine<Waiter> _waiters;
};

inline auto operator co_await(Ref<Tween> tween) {
  struct Awaiter final : Waiter {
    explicit Awaiter(Ref<Tween> tween) : Awaited(std::move(tween)) {}

    bool await_ready() const { return Awaited->IsOver(); }
    void await_suspend(Suspension suspension) {
      Suspend(suspension);
      Awaited->Await(*this);
    }
    void await_resume() const {}

    Ref<Tween> Awaited;
  };
  return Awaiter(std::move(tween));
}

// A tween of one value. It knows the functions that read and write it only by their form, so that the thousands of
// different ones compile quickly.
template <class T>
class ValueTween final : public Tween {
 public:
  ValueTween(std::optional<Lifeline> owner, std::function<T()> get, std::function<void(T)> set, T end, float duration);

 private:
  void Begin() override { _start = _get(); }
  void Apply(const Moment& now, bool) override { _set(Mix(_start, _end, Eased(now.Progress))); }
  void Forget() override;

  std::function<T()> _get;
  std::function<void(T)> _set;
  T _start;
  T _end;
};

extern template class ValueTween<float>;
extern template class ValueTween<Vec2>;
extern template class ValueTween<Vec3>;
extern template class ValueTween<Vec4>;
extern template class ValueTween<Quat>;
extern template class ValueTween<Color>;

template <class Getter, class Setter, class Value>
Ref<Tween> Tween::To(Lifeline owner, Getter get, Setter set, std::type_identity_t<Value> end, float duration) {
  return New<ValueTween<Value>>(std::move(owner), std::move(get), std::move(set), end, duration);
}

template <class Owner, class Getter, class Setter, class Value>
Ref<Tween> Tween::To(const Ref<Owner>& owner, Getter get, Setter set, std::type_identity_t<Value> end, float duration) {
  auto read = [owner, get] { return std::invoke(get, *owner); };
  auto write = [owner, set](Value value) { std::invoke(set, *owner, value); };
  return New<ValueTween<Value>>(std::nullopt, std::move(read), std::move(write), end, duration)->SetTarget(owner);
}

template <class Owner, class Class, class Value>
Ref<Tween> Tween::To(const Ref<Owner>& owner, Value Class::* field, std::type_identity_t<Value> end, float duration) {
  auto read = [owner, field] { return (*owner).*field; };
  auto write = [owner, field](Value value) { (*owner).*field = value; };
  return New<ValueTween<Value>>(std::nullopt, std::move(read), std::move(write), end, duration)->SetTarget(owner);
}

template <class Value, class Mixed>
Ref<Tween> Tween::FromTo(Lifeline owner, Value from, std::type_identity_t<Value> to, float duration,
                         std::type_identity_t<std::function<void(Mixed)>> set) {
  return To(std::move(owner), [start = Mixed(from)] { return start; }, std::move(set), Mixed(to), duration);
}

}  // namespace engine
