#pragma once

#include "engine/base/Belongings.h"

namespace core {

// The base of every entity. It owns what is registered with it and disposes all of that, last first, when it is
// disposed itself. An entity may be disposed and still be referred to. It stays in memory at least until the frame
// ends, so a function of it can go on after a callback has disposed it.
class BaseDisposable : public Object, public virtual IDisposable {
 public:
  // A failure on the way stops nothing; the first one is thrown at the end.
  void Dispose() final;

  bool IsDisposed() const { return _disposables.IsClosed(); }

 protected:
  BaseDisposable() = default;
  ~BaseDisposable() override;

  // Releases what the entity holds itself; runs before anything registered is disposed.
  virtual void OnDispose() {}

  // Ends work that has gone on past the entity's end, such as a loading, with `ObjectDisposed`.
  void ThrowIfDisposed() const;

 private:
  template <class T>
  friend Ref<T> AddTo(const Ref<BaseDisposable>& owner, Ref<T> item);

  static void Own(const Ref<BaseDisposable>& owner, Ref<IDisposable> item);

  void OnUnreferenced() final;
  bool IsSpent() const final { return IsDisposed(); }
  void OnOwned(Belongings* siblings) final { _siblings = siblings; }

  Belongings _disposables;
  Belongings* _siblings = nullptr;
};

// Registers something to be disposed with its owner, and hands it back: `_lamp = AddTo(this, New<LampEntity>({...}))`.
// If that is too late, it disposes the item and throws `ObjectDisposed`.
template <class T>
Ref<T> AddTo(const Ref<BaseDisposable>& owner, Ref<T> item) {
  BaseDisposable::Own(owner, item);
  return item;
}

}  // namespace core
