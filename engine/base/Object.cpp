#include "engine/base/Object.h"

#include "engine/base/Trace.h"

namespace engine {

namespace {

// An object whose constructor has failed after it had handed out references, between its destructor and its deletion.
struct Stillborn {
  Object* Place;
  uint32_t References;
};
[[gnu::tls_model("initial-exec")]] thread_local Stillborn stillborn;

}  // namespace

// Takes the place of a stillborn object, and keeps its memory until the last reference to it is gone.
class Object::Tombstone final : public Object {
 public:
  Tombstone(uint16_t offset, uint32_t references) : _offset(offset) {
    _references = references;
    _hasEnded = _isDestroyed = true;
  }

 private:
  void OnUnreferenced() override {
    void* memory = reinterpret_cast<std::byte*>(this) - _offset;
    this->~Tombstone();
    ::operator delete(memory);
  }

  uint16_t _offset;
};

void Object::operator delete(void* memory, size_t size) {
  static_assert(sizeof(Tombstone) == sizeof(Object));
  size_t offset = uintptr_t(stillborn.Place) - uintptr_t(memory);
  if (offset >= size) [[likely]]
    return ::operator delete(memory);
  auto [place, references] = std::exchange(stillborn, {});
  ::new (place) Tombstone(uint16_t(offset), references);
}

void Object::MarkEnded() {
  if (_hasEnded.exchange(true, std::memory_order_relaxed)) return;
  if (Trace::Witness) Trace::Witness(*this);
  if (_trace) _trace->End();
}

void Object::MarkDestroyed() {
  MarkEnded();
  _isDestroyed.store(true, std::memory_order_relaxed);
}

void Object::MarkGone() {
  _hasEnded.store(true, std::memory_order_relaxed);
  _isDestroyed.store(true, std::memory_order_relaxed);
  if (_trace) _trace->Lose();
}

void Object::Depart() {
  MarkGone();
  if (_trace) _trace->Release();
  // The maker's own reference is void.
  if (ReferenceCount() > 1) stillborn = {this, ReferenceCount() - 1};
}

}  // namespace engine
