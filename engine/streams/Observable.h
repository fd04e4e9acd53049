#pragma once

#include "engine/base/CallbackList.h"

namespace engine {

template <class... Args>
class Observable;

// Passes on to another listener what it makes of the things it hears, for as long as that one listens.
template <class Next, class Step, class... Args>
class Relay final : public Listener<Args...> {
 public:
  Relay(Ref<Next> next, Step step) : _next(std::move(next)), _step(std::move(step)) {}

  bool IsListening() const override { return _next->IsListening(); }
  void OnNext(const Args&... args) override { _step(*_next, args...); }
  void OnCompleted() override { _next->OnCompleted(); }

 private:
  Ref<Next> _next;
  Step _step;
};

// What one can do with anything that tells values over time, be it an `Observable` or a `Property`.
//
// Callbacks take the values or nothing: `Clicked().Subscribe([this] {...})`.
template <class Self, class... Args>
class Streaming {
 public:
  // Calls back with every value until the result is disposed. `completed` is called once when no more will come.
  template <class Callback, class Completed>
  Ref<IDisposable> Subscribe(Callback callback, Completed completed) const {
    auto listener = Listen<Args...>(std::move(callback), std::move(completed));
    try {
      self().Attach(listener);
    } catch (...) {
      // The first value may come at once. When that fails, nobody holds the subscription that could end it.
      listener->Dispose();
      throw;
    }
    return listener;
  }
  template <class Callback>
  Ref<IDisposable> Subscribe(Callback callback) const {
    return Subscribe(std::move(callback), [] {});
  }

  // Only the values that match.
  template <class Predicate>
  Observable<Args...> Where(Predicate matches) const {
    return Relayed<Args...>([matches = std::move(matches)](auto& next, const Args&... args) mutable {
      if (CallWith(matches, args...)) next.OnNext(args...);
    });
  }

  // What the function makes of each value; nothing, if it returns nothing.
  template <class Function>
  auto Select(Function function) const {
    using Result = std::decay_t<decltype(CallWith(function, std::declval<const Args&>()...))>;
    if constexpr (std::is_void_v<Result>) {
      return Relayed<>([function = std::move(function)](auto& next, const Args&... args) mutable {
        CallWith(function, args...);
        next.OnNext();
      });
    } else {
      return Relayed<Result>([function = std::move(function)](auto& next, const Args&... args) mutable {
        next.OnNext(CallWith(function, args...));
      });
    }
  }

  // All but the first so many. What a property tells on subscribing counts.
  Observable<Args...> Skip(int count) const {
    return Relayed<Args...>([count](auto& next, const Args&... args) mutable {
      if (count > 0) {
        --count;
      } else {
        next.OnNext(args...);
      }
    });
  }

  // The next value alone; then it completes.
  Observable<Args...> First() const {
    return Relayed<Args...>([isOver = false](auto& next, const Args&... args) mutable {
      if (std::exchange(isOver, true)) return;
      next.OnNext(args...);
      next.OnCompleted();
    });
  }

 private:
  const Self& self() const { return static_cast<const Self&>(*this); }

  // A stream of what `step` passes on. Each subscription has a copy of it, which may count for itself.
  template <class... Results, class Step>
  Observable<Results...> Relayed(Step step) const {
    return Observable<Results...>([source = Observable<Args...>(self()), step = std::move(step)](auto& listener) {
      source.Attach(New<Relay<Listener<Results...>, Step, Args...>>(listener, step));
    });
  }
};

// Something that tells values over time and lives in memory on its own, such as a `Property`.
template <class... Args>
class Stream : public Object, public Streaming<Stream<Args...>, Args...> {
 public:
  virtual void Attach(const Ref<Listener<Args...>>& listener) const = 0;
};

// Values over time, to be subscribed to: a light thing to hand around. Classes tell their events with it:
//
//     Observable<> Clicked() const { return _clicked; }
//
template <class... Args>
class Observable : public Streaming<Observable<Args...>, Args...> {
 public:
  Observable() = default;
  Observable(const Stream<Args...>& stream) : _stream(&stream) {}

  template <class S>
    requires std::is_convertible_v<S*, const Stream<Args...>*>
  Observable(const Ref<S>& stream) : _stream(stream) {}

  // From a function that attaches a listener to where the values come from.
  template <class Attaching>
    requires std::is_invocable_v<const Attaching&, const Ref<Listener<Args...>>&>
  explicit Observable(Attaching attach) : _stream(New<Made<Attaching>>(std::move(attach))) {}

  // Who cares only that something happens gets it without the values.
  template <class... Others>
    requires(sizeof...(Args) == 0 && sizeof...(Others) > 0)
  Observable(const Observable<Others...>& other) : Observable(other.Select([] {})) {}

  void Attach(const Ref<Listener<Args...>>& listener) const { _stream->Attach(listener); }

 private:
  template <class Attaching>
  class Made final : public Stream<Args...> {
   public:
    explicit Made(Attaching attach) : _attach(std::move(attach)) {}
    void Attach(const Ref<Listener<Args...>>& listener) const override { _attach(listener); }

   private:
    Attaching _attach;
  };

  Ref<const Stream<Args...>> _stream;
};

}  // namespace engine
