#pragma once

#include "engine/base/CallbackList.h"

namespace engine {

template <class... Args>
class Observable;

// Listens on behalf of another and passes on what `step` makes of the things it hears.
template <class Next, class... Args>
class Relay final : public Listener<Args...> {
 public:
  using Step = std::function<void(Relay&, const Args&...)>;

  Relay(Ref<Next> next, Step step) : _next(std::move(next)), _step(std::move(step)) {}

  bool IsListening() const override { return !_isOver && _next->IsListening(); }
  void OnNext(const Args&... args) override { _step(*this, args...); }
  void OnCompleted() override { End(); }

  // For the step.
  template <class... Results>
  void Pass(const Results&... results) {
    _next->OnNext(results...);
  }
  template <class... Results>
  void PassLast(const Results&... results) {
    _isOver = true;
    _next->OnNext(results...);
    _next->OnCompleted();
  }
  void End() {
    _isOver = true;
    _next->OnCompleted();
  }

 private:
  Ref<Next> _next;
  Step _step;
  bool _isOver = false;
};

// What one can do with anything that tells values over time. Callbacks take the values or nothing:
//
//     AddTo(this, _ctx.IsEvening->Subscribe([this](bool evening) { _ctx.View->Lamp->SetActive(evening); }));
//     AddTo(this, _ctx.View->Button->Clicked().Subscribe([this] { TryInvoke(_ctx.Tapped); }));
//
template <class Source, class... Args>
class Streaming {
 public:
  // Calls back until the result is disposed.
  template <class Callback>
  [[nodiscard("It must end with its owner: AddTo(this, ...)")]] Ref<IDisposable> Subscribe(Callback callback) const {
    return Connect(CallbackListener<Args...>::Make(std::move(callback)));
  }
  // `completed` is called once, if the values come to an end before that.
  template <class Callback>
  [[nodiscard("It must end with its owner: AddTo(this, ...)")]] Ref<IDisposable> Subscribe(
      Callback callback, std::function<void()> completed) const {
    auto listener = CallbackListener<Args...>::Make(std::move(callback));
    listener->SetCompleted(std::move(completed));
    return Connect(std::move(listener));
  }

  // Only what matches.
  template <class Predicate>
  Observable<Args...> Where(Predicate matches) const {
    return Through<Args...>([matches = std::move(matches)](auto& relay, const Args&... args) {
      if (CallWith(matches, args...)) relay.Pass(args...);
    });
  }

  // What the function makes of each value.
  template <class Function>
  auto Select(Function function) const {
    using Result = std::decay_t<decltype(CallWith(function, std::declval<const Args&>()...))>;
    return Through<Result>([function = std::move(function)](auto& relay, const Args&... args) {
      relay.Pass(CallWith(function, args...));
    });
  }

  // Only that something came.
  auto WithoutValues() const {
    return Through<>([](auto& relay, const Args&...) { relay.Pass(); });
  }

  // All but the first so many. What a property tells on subscribing counts as one.
  Observable<Args...> Skip(int count) const {
    return Through<Args...>([count](auto& relay, const Args&... args) mutable {
      if (count > 0) {
        --count;
      } else {
        relay.Pass(args...);
      }
    });
  }

  // The next one, or the next so many; then it completes.
  Observable<Args...> First(int count = 1) const {
    return Through<Args...>([count](auto& relay, const Args&... args) mutable {
      if (count > 1) {
        --count;
        relay.Pass(args...);
      } else if (count == 1) {
        relay.PassLast(args...);
      } else {
        relay.End();
      }
    });
  }

 private:
  const Source& This() const { return static_cast<const Source&>(*this); }

  [[gnu::noinline]] Ref<IDisposable> Connect(Ref<CallbackListener<Args...>> listener) const {
    try {
      This().Attach(listener);
    } catch (...) {
      // The first value may come at once. If that fails, nobody will have the subscription to end it.
      listener->Dispose();
      throw;
    }
    listener->EndWithItsHolder();
    return listener;
  }

  // Every subscription has its own copy of the step, which may count for itself.
  template <class... Results>
  Observable<Results...> Through(typename Relay<Listener<Results...>, Args...>::Step step) const {
    return Observable<Results...>([source = Observable<Args...>(This()), step = std::move(step)](auto& listener) {
      source.Attach(New<Relay<Listener<Results...>, Args...>>(listener, step));
    });
  }
};

// A source of values that is shared, such as a property or a command.
template <class... Args>
class Stream : public Object, public Streaming<Stream<Args...>, Args...> {
 public:
  virtual void Attach(const Ref<Listener<Args...>>& listener) const = 0;
};

// Values over time: a light thing to hand around and to subscribe to. Most come from a `Subject`, a `Property` or a
// `Command`.
template <class... Args>
class Observable : public Streaming<Observable<Args...>, Args...> {
 public:
  Observable() = default;
  Observable(const Stream<Args...>& stream) : _stream(&stream) {}

  template <class Source>
    requires std::is_convertible_v<Source*, const Stream<Args...>*>
  Observable(const Ref<Source>& stream) : _stream(stream) {}

  // From a function that brings a listener to where the values come from.
  template <class Function>
    requires std::is_invocable_v<const Function&, const Ref<Listener<Args...>>&>
  explicit Observable(Function attach) : _stream(New<Made<Function>>(std::move(attach))) {}

  // Whoever only wants to know that something happens can be given any source.
  template <class... Values>
    requires(sizeof...(Args) == 0 && sizeof...(Values) > 0)
  Observable(const Observable<Values...>& source) : Observable(source.WithoutValues()) {}
  template <class Source>
    requires(sizeof...(Args) == 0 && !std::is_convertible_v<Source*, const Stream<>*> &&
             requires(const Source& source) { source.WithoutValues(); })
  Observable(const Ref<Source>& source) : Observable(source->WithoutValues()) {}

  void Attach(const Ref<Listener<Args...>>& listener) const { _stream->Attach(listener); }

 private:
  template <class Function>
  class Made final : public Stream<Args...> {
   public:
    explicit Made(Function attach) : _attach(std::move(attach)) {}
    void Attach(const Ref<Listener<Args...>>& listener) const override { _attach(listener); }

   private:
    Function _attach;
  };

  Ref<const Stream<Args...>> _stream;
};

// Tells whenever one of these does.
Observable<> Merge(std::vector<Observable<>> sources);

}  // namespace engine
