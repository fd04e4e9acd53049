#include "game/core/entity/BaseDisposable.h"

#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"

namespace core {

// After a failed constructor there are children still to be disposed, which must not wake its coroutines.
BaseDisposable::~BaseDisposable() { MarkGone(); }

void BaseDisposable::Own(const Ref<BaseDisposable>& owner, Ref<IDisposable> item) {
  if (!owner) ThrowOwnerless(item, typeid(BaseDisposable));
  BaseDisposable& keeper = *owner;
  keeper._disposables.Add(std::move(item), typeid(keeper));
}

void BaseDisposable::OnUnreferenced() {
  if (IsDisposed()) return Object::OnUnreferenced();
  // It was never disposed, and its subscriptions must not outlive it.
  Ref<Object> self = this;
  LogFailures([this] { Dispose(); });
}

void BaseDisposable::Dispose() {
  if (!_disposables.Close()) return;
  Ref<Object> self = this;
  KeepUntilFrameEnds(self);
  if (_siblings) _siblings->Remove(*this);

  FirstFailure failure;
  failure.Guard([this] { OnDispose(); });
  failure.Guard([this] { _disposables.DisposeAll(); });
  MarkEnded();
  failure.Throw();
}

void BaseDisposable::ThrowIfDisposed() const {
  if (IsDisposed()) throw ObjectDisposed(ShortTypeName(typeid(*this)));
}

}  // namespace core
