#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// What those who are told of something have in common, whatever that is.
class AnyListener : public Object {
 public:
  // Who no longer does is dropped from every list by itself.
  virtual bool IsListening() const = 0;
  // Nothing more will come.
  virtual void OnCompleted() = 0;
};

template <class... Args>
class Listener : public AnyListener {
 public:
  virtual void OnNext(const Args&... args) = 0;
};

// A callback that was registered somewhere. Disposing it is enough to end that. Dropping the reference ends only what
// was subscribed to a stream.
class Listening : public IDisposable {
 public:
  void Dispose() final;
  bool IsSpent() const final { return !_isListening; }

 protected:
  // What one can do with a callback of a certain type.
  struct Kind {
    size_t Size;
    void (*Move)(void* from, void* to);
    void (*End)(void* callback);
  };

  // Keeps a callback from being removed while it runs.
  struct Running {
    explicit Running(Listening& self) : Self(self), WasRunning(std::exchange(self._isRunning, true)) {}
    ~Running();
    Listening& Self;
    bool WasRunning;
  };

  // Moves the callback to `place`, which lasts as long as this.
  Listening(const Kind& kind, void* callback, void* place) : _kind(kind), _callback(place) {
    kind.Move(callback, place);
  }
  ~Listening();

  void Complete();

  const Kind& _kind;
  void* _callback;
  std::function<void()> _completed;
  bool _isListening = true;
  bool _isRunning = false;

 private:
  // Lets go of the callback and all that it holds.
  void Forget();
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
    static constexpr CallingKind kind{
        {.Size = sizeof(Callback),
         .Move = [](void* from, void* to) { new (to) Callback(std::move(*static_cast<Callback*>(from))); },
         .End = [](void* callback) { static_cast<Callback*>(callback)->~Callback(); }},
        [](void* callback, const Args&... args) { CallWith(*static_cast<Callback*>(callback), args...); },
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
    static_cast<const CallingKind&>(_kind).Call(_callback, args...);
  }

  void OnCompleted() override {
    if (IsListening()) Complete();
  }

  void operator delete(void* memory) { ::operator delete(memory); }

 private:
  struct CallingKind : Listening::Kind {
    void (*Call)(void* callback, const Args&... args);
  };

  [[gnu::noinline]] static Ref<CallbackListener> Make(const CallingKind& kind, void* callback) {
    return Adopt(new (kind) CallbackListener(kind, callback));
  }

  static void* operator new(size_t size, const CallingKind& kind) { return ::operator new(size + kind.Size); }
  static void operator delete(void* memory, const CallingKind&) { ::operator delete(memory); }

  CallbackListener(const CallingKind& kind, void* callback) : Listening(kind, callback, this + 1) {}

  bool _endsWithHolder = false;
};

}  // namespace engine
