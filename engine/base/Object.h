#pragma once

namespace engine {

class Trace;

// The base of everything that is shared through `Ref`: it counts who refers to it and goes when nobody does.
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object() {
    if (_trace || ReferenceCount() > 1) [[unlikely]]
      Depart();
  }

  // An entity that has been disposed, or anything that was destroyed. Nothing is done on its behalf any more.
  bool HasEnded() const { return _hasEnded.load(std::memory_order_relaxed); }

  // A destroyed object stays in memory while someone refers to it, but every `Ref` to it reads as empty. So does one
  // whose constructor has failed.
  bool IsDestroyed() const { return _isDestroyed.load(std::memory_order_relaxed); }

  // How many refer to it.
  uint32_t ReferenceCount() const { return _references.load(std::memory_order_relaxed); }

  void Retain() const { _references.fetch_add(1, std::memory_order_relaxed); }
  void Release() const {
    if (_references.fetch_sub(1, std::memory_order_acq_rel) == 1) const_cast<Object*>(this)->OnUnreferenced();
  }

  static void operator delete(void* memory, size_t size);

 protected:
  Object() = default;
  // Nobody refers to it any more. Whoever overrides this may still do something with it before it goes.
  virtual void OnUnreferenced() { delete this; }

  void MarkEnded();
  void MarkDestroyed();
  // For a destructor that calls out: what was begun on behalf of the object must be gone by then.
  void MarkGone();

 private:
  friend class Trace;
  class Tombstone;

  void Depart();

  // Only objects have one that somebody follows without holding them.
  mutable Trace* _trace = nullptr;
  // Starts at one, for the maker, so that a constructor may already hand out references to `this`.
  mutable std::atomic<uint32_t> _references = 1;
  std::atomic<bool> _hasEnded = false;
  std::atomic<bool> _isDestroyed = false;
};

}  // namespace engine
