#pragma once

namespace engine {

// The base of everything that is shared through `Ref`: it counts who refers to it and goes when nobody does.
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object() = default;

  // A destroyed object stays in memory while someone refers to it, but every `Ref` to it reads as empty.
  bool IsDestroyed() const { return _isDestroyed.load(std::memory_order_relaxed); }

  // How many refer to it.
  uint32_t ReferenceCount() const { return _references.load(std::memory_order_relaxed); }

  void Retain() const { _references.fetch_add(1, std::memory_order_relaxed); }
  void Release() const {
    if (_references.fetch_sub(1, std::memory_order_acq_rel) == 1) const_cast<Object*>(this)->OnUnreferenced();
  }

 protected:
  Object() = default;
  // Nobody refers to it any more. Whoever overrides this may still do something with it before it goes.
  virtual void OnUnreferenced() { delete this; }
  void MarkDestroyed() { _isDestroyed.store(true, std::memory_order_relaxed); }

 private:
  // Starts at one, for the maker, so that a constructor may already hand out references to `this`.
  mutable std::atomic<uint32_t> _references = 1;
  std::atomic<bool> _isDestroyed = false;
};

}  // namespace engine
