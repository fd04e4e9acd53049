#pragma once

#include "engine/streams/Observable.h"

namespace engine {

// A value that one can read and follow. Who subscribes is told the current value at once, then every change.
template <class T>
class ReadOnlyProperty : public Stream<T> {
 public:
  virtual const T& Value() const = 0;

  // Later changes only, without the current value.
  Observable<T> Changes() const { return this->Skip(1); }
};

// A value that tells when it changes. Once disposed it can still be read, and setting it tells nobody.
template <class T>
class Property final : public ReadOnlyProperty<T>, public IDisposable {
 public:
  explicit Property(T value = {}) : _value(std::move(value)) {}

  const T& Value() const override { return _value; }

  void Set(T value) {
    if (!(_value == value)) SetAndNotify(std::move(value));
  }

  // Tells the value even when it is the same as before.
  void SetAndNotify(T value) {
    // A listener may drop the last reference to this.
    Ref<Object> self = this;
    _value = std::move(value);
    if (!_isDisposed) _listeners.Call(_value);
  }

  void Attach(const Ref<Listener<T>>& listener) const override {
    if (_isDisposed) return listener->OnCompleted();
    _listeners.Attach(listener);
    listener->OnNext(_value);
  }

  void Dispose() override {
    Ref<Object> self = this;
    if (!std::exchange(_isDisposed, true)) _listeners.Complete();
  }

 private:
  ~Property() override = default;

  T _value;
  mutable CallbackList<T> _listeners;
  bool _isDisposed = false;
};

}  // namespace engine
