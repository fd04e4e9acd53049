#pragma once

#include "engine/base/Object.h"

namespace engine {

[[noreturn]] void ThrowNullReference(const std::type_info& type);

// What references to all types have in common. It keeps the object beside the typed pointer, so a `Ref` may refer to a
// plain interface (`Ref<IScene>`) and be a member where the type is only forward-declared.
class AnyRef {
 public:
  AnyRef() = default;
  AnyRef(const AnyRef& other) : AnyRef(other._target, other._object) {}
  AnyRef(AnyRef&& other) noexcept
      : _target(std::exchange(other._target, nullptr)), _object(std::exchange(other._object, nullptr)) {}
  ~AnyRef() {
    if (_object) _object->Release();
  }

  AnyRef& operator=(AnyRef other) noexcept {
    std::swap(_target, other._target);
    std::swap(_object, other._object);
    return *this;
  }

  explicit operator bool() const { return _object && !_object->IsDestroyed(); }

  // Tells one object from another even after they were destroyed.
  const Object* Identity() const { return _object; }

  friend bool operator==(const AnyRef& a, std::nullptr_t) { return !a; }

 protected:
  AnyRef(const void* target, const Object* object) : _target(target), _object(object) {
    if (_object) _object->Retain();
  }

  const void* _target = nullptr;
  const Object* _object = nullptr;

 private:
  // Reads references whose type is known only while the game runs.
  friend class ReferenceType;
};

template <class T>
class Ref;
template <class T>
Ref<T> Adopt(T* made);

// A counted reference. Using an empty one throws `NullReference`; one whose object was destroyed reads as empty.
template <class T>
class Ref : public AnyRef {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}

  Ref(T* target) : AnyRef(target, ObjectOf(target)) {}

  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : AnyRef(other) {
    SeenAs<U>();
  }

  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(Ref<U>&& other) noexcept : AnyRef(std::move(other)) {
    SeenAs<U>();
  }

  // The object, or nothing when the reference is empty.
  T* Get() const { return *this ? Raw() : nullptr; }

  T* operator->() const {
    if (!*this) [[unlikely]]
      ThrowNullReference(typeid(T));
    return Raw();
  }
  T& operator*() const { return *operator->(); }

  // The same object seen as another type; empty when it is none.
  template <class U>
  Ref<U> As() const {
    return Ref<U>(dynamic_cast<U*>(Get()));
  }

 private:
  friend Ref Adopt<T>(T* made);

  static const Object* ObjectOf(T* target) {
    if constexpr (std::is_convertible_v<T*, const Object*>) {
      return target;
    } else {
      return dynamic_cast<const Object*>(target);
    }
  }

  T* Raw() const { return static_cast<T*>(const_cast<void*>(_target)); }

  // Turns the pointer of a reference to U, taken over from there, into one to this type.
  template <class U>
  void SeenAs() {
    _target = static_cast<T*>(static_cast<U*>(const_cast<void*>(_target)));
  }
};

template <class T, class U>
bool operator==(const Ref<T>& a, const Ref<U>& b) {
  return (a ? a.Identity() : nullptr) == (b ? b.Identity() : nullptr);
}

// Takes over the reference that a new object is born with.
template <class T>
Ref<T> Adopt(T* made) {
  Ref<T> ref;
  ref._target = made;
  ref._object = made;
  return ref;
}

// Makes an object: `New<Property<bool>>(false)`.
template <class T, class... Args>
Ref<T> New(Args&&... args) {
  return Adopt(new T(std::forward<Args>(args)...));
}

// Makes an entity from its context record: `New<FountainEntity>({.View = view, .IsEvening = evening})`.
template <class T>
Ref<T> New(typename T::Ctx ctx) {
  return Adopt(new T(std::move(ctx)));
}

}  // namespace engine

// Maps and sets keep an object apart from others also after it was destroyed.
template <class T>
struct std::hash<engine::Ref<T>> {
  size_t operator()(const engine::Ref<T>& ref) const { return std::hash<const engine::Object*>()(ref.Identity()); }
};

template <class T>
struct std::equal_to<engine::Ref<T>> {
  bool operator()(const engine::Ref<T>& a, const engine::Ref<T>& b) const { return a.Identity() == b.Identity(); }
};
