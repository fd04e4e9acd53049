#pragma once

#include "engine/streams/Observable.h"

namespace engine {

// A stream that its owner feeds. Who subscribes hears what comes from then on; once it is disposed, subscriptions
// complete at once and nothing more is told.
template <class... Args>
class Subject : public Stream<Args...>, public IDisposable {
 public:
  void OnNext(const Args&... args) {
    // A listener may drop the last reference to this.
    Ref<Object> self = this;
    if (!_isDisposed) _listeners.Call(args...);
  }

  void Attach(const Ref<Listener<Args...>>& listener) const override {
    _isDisposed ? listener->OnCompleted() : _listeners.Attach(listener);
  }

  void Dispose() override {
    Ref<Object> self = this;
    if (!std::exchange(_isDisposed, true)) _listeners.Complete();
  }

 protected:
  ~Subject() override = default;

 private:
  mutable CallbackList<Args...> _listeners;
  bool _isDisposed = false;
};

}  // namespace engine
