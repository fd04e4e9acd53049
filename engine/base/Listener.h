#pragma once

#include "engine/base/Disposable.h"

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

// A callback that was registered somewhere. Disposing it is enough to end that. Dropping the reference ends only what
// was subscribed to a stream.
class Listening : public IDisposable {
 public:
  void Dispose() final {
    if (!std::exchange(_isListening, false)) return;
    // A callback that is running right now must outlive its own removal.
    if (!_isRunning) Forget();
  }
  bool IsSpent() const final { return !_isListening; }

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
  // From now on it listens only while someone beside the list refers to it.
  void EndWithItsHolder() { _endsWithHolder = true; }

  bool IsListening() const override { return _isListening && !(_endsWithHolder && this->ReferenceCount() == 1); }

  void OnNext(const Args&... args) override {
    if (!IsListening()) return;
    Running running(*this);
    _kind.Call(this + 1, args...);
  }

  void OnCompleted() override {
    if (!IsListening()) return;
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
  bool _endsWithHolder = false;
  std::function<void()> _completed;
};

}  // namespace engine
