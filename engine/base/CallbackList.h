#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/Log.h"

namespace engine {

// One who is told of something, for as long as it listens. Who no longer does is dropped from every list by itself.
template <class... Args>
class Listener : public Object {
 public:
  virtual bool IsListening() const = 0;
  virtual void OnNext(const Args&... args) = 0;
  // Nothing more will come.
  virtual void OnCompleted() = 0;
};

// A callback that was registered somewhere. Disposing it is enough to end that; dropping the reference changes nothing.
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

  // Lets go of the callback and all that it holds.
  virtual void Forget() = 0;

  bool _isListening = true;
  bool _isRunning = false;
};

// Calls with the arguments, or without them when the callee wants none.
template <class Callee, class... Args>
decltype(auto) CallWith(Callee& callee, const Args&... args) {
  if constexpr (std::is_invocable_v<Callee&, const Args&...>) {
    return callee(args...);
  } else {
    return callee();
  }
}

// Listens with a callback that takes the arguments or nothing.
//
// There are thousands of different callbacks, so as little as possible is compiled for each. The listener knows the
// type of its own only through a few small functions, and keeps it right behind itself in the same piece of memory.
template <class... Args>
class alignas(std::max_align_t) CallbackListener final : public Listener<Args...>, public Listening {
 public:
  template <class Callback>
  static Ref<CallbackListener> Make(Callback callback) {
    static_assert(alignof(Callback) <= alignof(std::max_align_t));
    if constexpr (requires { callback.operator bool(); }) {
      if (!callback) throw std::invalid_argument("An empty callback can't listen");
    }
    static constexpr Kind kind{
        .Size = sizeof(Callback),
        .Move = [](void* from, void* to) { new (to) Callback(std::move(*static_cast<Callback*>(from))); },
        .Call = [](void* self, const Args&... args) { CallWith(*static_cast<Callback*>(self), args...); },
        .End = [](void* self) { static_cast<Callback*>(self)->~Callback(); },
    };
    return Make(kind, &callback);
  }

  void SetCompleted(std::function<void()> completed) { _completed = std::move(completed); }

  bool IsListening() const override { return _isListening; }

  void OnNext(const Args&... args) override {
    if (!_isListening) return;
    Running running(*this);
    _kind.Call(this + 1, args...);
  }

  void OnCompleted() override {
    if (!_isListening) return;
    Running running(*this);
    _isListening = false;
    if (_completed) _completed();
  }

  void operator delete(void* memory) { ::operator delete(memory); }

 private:
  // What one can do with a callback of a certain type.
  struct Kind {
    size_t Size;
    void (*Move)(void* from, void* to);
    void (*Call)(void* self, const Args&... args);
    void (*End)(void* self);
  };

  [[gnu::noinline]] static Ref<CallbackListener> Make(const Kind& kind, void* callback) {
    return Adopt(new (kind) CallbackListener(kind, callback));
  }

  static void* operator new(size_t size, const Kind& kind) { return ::operator new(size + kind.Size); }
  static void operator delete(void* memory, const Kind&) { ::operator delete(memory); }

  CallbackListener(const Kind& kind, void* callback) : _kind(kind) { kind.Move(callback, this + 1); }
  ~CallbackListener() override {
    if (_isListening) Forget();
  }

  void Forget() override {
    _kind.End(this + 1);
    _completed = nullptr;
  }

  const Kind& _kind;
  std::function<void()> _completed;
};

// Those who want to be told of something, in the order in which they came.
//
// The list may change in every way while it is being called: who joins hears from the next call on, who leaves hears
// nothing any more. A callback may also cause the next call. Then the others first hear of what it was told itself, so
// that all hear everything in the same order. Only the list itself must outlast the call.
template <class... Args>
class CallbackList {
 public:
  CallbackList() = default;
  CallbackList(const CallbackList&) = delete;
  CallbackList& operator=(const CallbackList&) = delete;

  template <class Callback>
  Ref<Listening> Add(Callback callback) {
    auto listener = CallbackListener<Args...>::Make(std::move(callback));
    Attach(listener);
    return listener;
  }

  void Attach(const Ref<Listener<Args...>>& listener) {
    if (_isComplete) return listener->OnCompleted();
    if (_listeners.size() == _listeners.capacity()) RemoveLeavers();
    _listeners.push_back(listener);
  }

  // What a callback throws ends the call and reaches the caller.
  void Call(const Args&... args) {
    Tell([&](Listener<Args...>& listener) { listener.OnNext(args...); });
  }

  // Calls each of them, whatever the others do: what a callback throws is logged.
  void CallEach(const Args&... args) {
    Tell([&](Listener<Args...>& listener) { LogFailures([&] { listener.OnNext(args...); }); });
  }

  // Tells everyone, and whoever may still come, that this was all.
  void Complete() {
    if (!std::exchange(_isComplete, true)) Tell([](Listener<Args...>& listener) { listener.OnCompleted(); });
  }

  // Within a call: lets everyone hear of it before something changes.
  void FinishCall() {
    if (_call) _call->Finish();
  }

  bool IsEmpty() const {
    return std::ranges::none_of(_listeners, [](auto& listener) { return listener->IsListening(); });
  }

 private:
  struct Telling {
    virtual void Finish() = 0;
  };

  template <class Action>
  struct TellingOf final : Telling {
    TellingOf(CallbackList& list, Action& act)
        : List(list), Act(act), Count(list._listeners.size()), Outer(std::exchange(list._call, this)) {}
    ~TellingOf() {
      List._call = Outer;
      if (List._hasLeavers) List.RemoveLeavers();
    }

    void Finish() override {
      while (Next < Count) {
        // Nobody is removed before the outermost call is over, so a plain reference is enough.
        auto& listener = *List._listeners[Next++];
        if (listener.IsListening()) {
          Act(listener);
        } else {
          List._hasLeavers = true;
        }
      }
    }

    CallbackList& List;
    Action& Act;
    size_t Next = 0, Count;
    Telling* Outer;
  };

  template <class Action>
  void Tell(Action act) {
    FinishCall();
    TellingOf<Action>(*this, act).Finish();
  }

  void RemoveLeavers() {
    if (_call) return;
    _hasLeavers = false;
    size_t staying = 0;
    for (auto& listener : _listeners) {
      if (listener->IsListening()) std::swap(_listeners[staying++], listener);
    }
    // Letting go of them may end others, who change this list.
    std::vector<Ref<Listener<Args...>>> leavers(std::make_move_iterator(_listeners.begin() + staying),
                                                std::make_move_iterator(_listeners.end()));
    _listeners.erase(_listeners.begin() + staying, _listeners.end());
  }

  std::vector<Ref<Listener<Args...>>> _listeners;
  Telling* _call = nullptr;
  bool _hasLeavers = false;
  bool _isComplete = false;
};

}  // namespace engine
