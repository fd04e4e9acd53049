#pragma once

#include "engine/base/Disposable.h"

namespace core {

// The base of every entity. It owns what is registered with it and disposes all of that, last first, when it is
// disposed itself. An entity may be disposed and still be referred to.
class BaseDisposable : public Object, public virtual IDisposable {
 public:
  // Registers something to be disposed with this entity, and hands it back.
  template <class T>
  Ref<T> Add(Ref<T> item) {
    Own(item);
    return item;
  }

  void Dispose() final;

  bool IsDisposed() const { return _isDisposed; }

 protected:
  BaseDisposable() = default;
  ~BaseDisposable() override;

  // Releases what the entity holds itself; runs before anything registered is disposed.
  virtual void OnDispose() {}

 private:
  void OnUnreferenced() final;
  void Own(Ref<IDisposable> item);

  std::vector<Ref<IDisposable>> _disposables;
  std::atomic<bool> _isDisposed = false;
  std::mutex _lock;
};

// Registers a new child with its owner: `_lamp = AddTo(this, New<LampEntity>({...}))`.
template <class T>
Ref<T> AddTo(const Ref<BaseDisposable>& owner, Ref<T> item) {
  return owner->Add(std::move(item));
}

}  // namespace core
