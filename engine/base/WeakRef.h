#pragma once

#include "engine/base/Trace.h"

namespace engine {

// Refers to an object without keeping it in memory: for the way back from a child to its parent, or from a view to its
// entity. It is used like a `Ref`, and reads as empty once the object is destroyed or gone. Other threads may carry a
// copy, but not use it.
template <class T>
class WeakRef {
 public:
  WeakRef() = default;
  WeakRef(std::nullptr_t) {}
  WeakRef(T* target) : WeakRef(Ref<T>(target)) {}

  template <class U>
    requires std::is_convertible_v<U*, T*>
  WeakRef(const Ref<U>& target) : _target(target.Get()), _trace(target ? &Trace::Of(*target.Identity()) : nullptr) {}

  explicit operator bool() const {
    const Object* object = _trace ? _trace->Target() : nullptr;
    // Nobody refers to one whose destructor is running.
    return object && !object->IsDestroyed() && object->ReferenceCount() > 0;
  }

  // A reference that holds the object, or an empty one.
  Ref<T> Lock() const { return *this ? _target : nullptr; }

  // Holds the object for the length of the call; throws `NullReference` without one.
  Ref<T> operator->() const { return Lock(); }

 private:
  T* _target = nullptr;
  Ref<Trace> _trace;
};

template <class T>
WeakRef(const Ref<T>&) -> WeakRef<T>;

}  // namespace engine
