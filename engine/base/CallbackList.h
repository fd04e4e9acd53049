#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// One who is told of something, until it no longer listens. It leaves every list by itself.
template <class... Args>
class Listener : public Object {
 public:
  virtual bool IsListening() const = 0;
  virtual void OnNext(const Args&... args) = 0;
  // Nothing more will come.
  virtual void OnCompleted() {}
};

// Calls with the arguments, or without when the callee takes none.
template <class Callee, class... Args>
decltype(auto) CallWith(Callee& callee, Args&&... args) {
  if constexpr (std::is_invocable_v<Callee&, Args&&...>) {
    return callee(std::forward<Args>(args)...);
  } else {
    return callee();
  }
}

// A callback that listens. Disposing it is enough to end that; dropping the reference changes nothing.
class Listening : public IDisposable {
 public:
  void Dispose() final {
    if (!std::exchange(_isListening, false)) return;
    // A callback that is running right now must outlive its own removal.
    if (!_isRunning) Forget();
  }

 protected:
  struct Running {
    explicit Running(Listening& self) : Self(self), WasRunning(std::exchange(self._isRunning, true)) {}
    ~Running() {
      Self._isRunning = WasRunning;
      if (!Self._isListening && !WasRunning) Self.Forget();
    }
    Listening& Self;
    bool WasRunning;
  };

  virtual void Forget() = 0;

  bool _isListening = true;
  bool _isRunning = false;
};

template <class Callback, class Completed, class... Args>
class CallbackListener final : public Listener<Args...>, public Listening {
 public:
  CallbackListener(Callback callback, Completed completed)
      : _callbacks(std::in_place, std::move(callback), std::move(completed)) {}

  bool IsListening() const override { return _isListening; }

  void OnNext(const Args&... args) override {
    if (!_isListening) return;
    Running running(*this);
    CallWith(_callbacks->first, args...);
  }

  void OnCompleted() override {
    if (!_isListening) return;
    Running running(*this);
    _isListening = false;
    _callbacks->second();
  }

 private:
  void Forget() override { _callbacks.reset(); }

  std::optional<std::pair<Callback, Completed>> _callbacks;
};

// Makes a listener of a callback that takes the arguments or nothing.
template <class... Args, class Callback, class Completed>
auto Listen(Callback callback, Completed completed) {
  if constexpr (requires { callback.operator bool(); }) {
    if (!callback) throw std::invalid_argument("Nobody can listen with an empty callback");
  }
  return New<CallbackListener<Callback, Completed, Args...>>(std::move(callback), std::move(completed));
}

// Those who want to be told of something, in the order in which they came. The list may change in every way while it
// is being called: who joins hears from the next call on, who leaves hears nothing any more. Only the list itself must
// outlast the call.
template <class... Args>
class CallbackList {
 public:
  CallbackList() = default;
  CallbackList(const CallbackList&) = delete;
  CallbackList& operator=(const CallbackList&) = delete;

  template <class Callback>
  Ref<Listening> Add(Callback callback) {
    auto listener = Listen<Args...>(std::move(callback), [] {});
    Attach(listener);
    return listener;
  }

  void Attach(Ref<Listener<Args...>> listener) {
    if (_listeners.size() == _listeners.capacity()) RemoveLeavers();
    _listeners.push_back(std::move(listener));
  }

  // A failing callback ends the call; the failure reaches the caller.
  void Call(const Args&... args) {
    CallEach([](auto&& call) { call(); }, args...);
  }

  // `guard` is handed each call to make, and may catch what it throws.
  template <class Guard>
  void CallEach(Guard&& guard, const Args&... args) {
    ForEach([&](Listener<Args...>& listener) { guard([&] { listener.OnNext(args...); }); });
  }

  // Tells everyone that nothing more will come.
  void Complete() {
    ForEach([](Listener<Args...>& listener) { listener.OnCompleted(); });
  }

  bool IsEmpty() const {
    return std::ranges::none_of(_listeners, [](auto& listener) { return listener->IsListening(); });
  }

 private:
  struct CallDepth {
    explicit CallDepth(CallbackList& list) : List(list) { ++List._depth; }
    ~CallDepth() {
      if (--List._depth == 0 && List._hasLeavers) List.RemoveLeavers();
    }
    CallbackList& List;
  };

  template <class Visitor>
  void ForEach(Visitor&& visitor) {
    // Nobody is removed before the outermost call is over, so a plain reference is enough.
    CallDepth depth(*this);
    for (size_t i = 0, count = _listeners.size(); i < count; ++i) {
      auto& listener = *_listeners[i];
      if (listener.IsListening()) visitor(listener);
      if (!listener.IsListening()) _hasLeavers = true;
    }
  }

  void RemoveLeavers() {
    if (_depth > 0) return;
    _hasLeavers = false;
    size_t staying = 0;
    for (auto& listener : _listeners) {
      if (listener->IsListening()) std::swap(_listeners[staying++], listener);
    }
    // What they leave behind may end others, who change this list.
    std::vector<Ref<Listener<Args...>>> leavers(std::make_move_iterator(_listeners.begin() + staying),
                                                std::make_move_iterator(_listeners.end()));
    _listeners.erase(_listeners.begin() + staying, _listeners.end());
  }

  std::vector<Ref<Listener<Args...>>> _listeners;
  int _depth = 0;
  bool _hasLeavers = false;
};

}  // namespace engine
