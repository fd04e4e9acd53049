#pragma once

#include "engine/streams/Observable.h"

namespace engine {

// A value that one can read and follow: who subscribes is told the current value at once, and then every change.
template <class T>
class ReadOnlyProperty : public Stream<T> {
 public:
  const T& Value() const { return _value; }

  // Later changes only.
  Observable<T> Changes() const {
    return Observable<T>([self = Ref(this)](const Ref<Listener<T>>& listener) { self->_listeners.Attach(listener); });
  }

  void Attach(const Ref<Listener<T>>& listener) const override {
    _listeners.Attach(listener);
    if (listener->IsListening()) listener->OnNext(_value);
  }

 protected:
  explicit ReadOnlyProperty(T value) : _value(std::move(value)) {}
  ~ReadOnlyProperty() override = default;

  T _value;
  mutable CallbackList<T> _listeners;
};

// A value that tells when it changes. Disposing it ends all subscriptions; it can still be read, and set in silence.
template <class T>
class Property final : public ReadOnlyProperty<T>, public IDisposable {
 public:
  explicit Property(T value = {}) : ReadOnlyProperty<T>(std::move(value)) {}

  void Set(T value) { Change(std::move(value), false); }
  // Tells the value even if it is the same as before.
  void SetAndNotify(T value) { Change(std::move(value), true); }

  void Dispose() override {
    Ref<Object> self = this;
    this->_listeners.Complete();
  }
  bool IsSpent() const override { return this->_listeners.IsComplete(); }

 private:
  ~Property() override = default;

  void Change(T value, bool isTold) {
    // A listener may drop the last reference to this.
    Ref<Object> self = this;
    this->_listeners.FinishCall();
    if (!isTold && this->_value == value) return;
    this->_value = std::move(value);
    this->_listeners.Call(this->_value);
  }
};

}  // namespace engine
