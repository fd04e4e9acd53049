#include "game/core/entity/BaseDisposable.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"

namespace core {

BaseDisposable::~BaseDisposable() {
  // What a failed constructor or disposal has left behind must not call back any more.
  DisposeLastFirst(std::move(_disposables));
}

void BaseDisposable::OnUnreferenced() {
  if (_isDisposed) return Object::OnUnreferenced();
  // It was never disposed, and its subscriptions must not outlive it.
  Ref<Object> self = this;
  LogFailures([this] { Dispose(); });
}

void BaseDisposable::Own(Ref<IDisposable> item) {
  if (!item) throw ArgumentNull("item");

  std::lock_guard lock(_lock);
  if (_isDisposed) throw ObjectDisposed(ShortTypeName(typeid(*this)));
  _disposables.push_back(std::move(item));
}

void BaseDisposable::Dispose() {
  // Its owner may forget it meanwhile.
  Ref<Object> self = this;
  {
    std::lock_guard lock(_lock);
    if (_isDisposed) return;
    _isDisposed = true;
  }

  OnDispose();
  while (!_disposables.empty()) {
    // Gone from the list first, so that nothing is disposed again if it fails.
    auto item = std::move(_disposables.back());
    _disposables.pop_back();
    item->Dispose();
  }
}

}  // namespace core
