#pragma once

#include "engine/streams/Observable.h"

namespace engine {

// The side of a command for those who only react to it.
template <class... Args>
using ReadOnlyCommand = Stream<Args...>;

// Something that can be asked for. `Execute` calls everyone who has subscribed, in that order; who comes later missed
// it. Disposing it ends all subscriptions, and then it does nothing more.
template <class... Args>
class Command final : public Stream<Args...>, public IDisposable {
 public:
  void Execute(const Args&... args) {
    // A listener may drop the last reference to this.
    Ref<Object> self = this;
    _listeners.Call(args...);
  }

  // The same, but a callback that fails is logged and harms neither the others nor the caller.
  void ExecuteEach(const Args&... args) {
    Ref<Object> self = this;
    _listeners.CallEach(args...);
  }

  void Attach(const Ref<Listener<Args...>>& listener) const override { _listeners.Attach(listener); }

  void Dispose() override {
    Ref<Object> self = this;
    _listeners.Complete();
  }
  bool IsSpent() const override { return _listeners.IsComplete(); }

 private:
  ~Command() override = default;

  mutable CallbackList<Args...> _listeners;
};

}  // namespace engine
