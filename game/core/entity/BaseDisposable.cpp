#include "game/core/entity/BaseDisposable.h"

#include "engine/base/Failure.h"

namespace core {

void BaseDisposable::Own(Ref<IDisposable> item) {
  if (!item) throw ArgumentNull("item");

  std::lock_guard lock(_lock);
  if (_isDisposed) throw ObjectDisposed(ShortTypeName(typeid(*this)));
  _disposables.push_back(std::move(item));
}

void BaseDisposable::Dispose() {
  {
    std::lock_guard lock(_lock);
    if (_isDisposed) return;
    _isDisposed = true;
  }

  OnDispose();
  for (auto item = _disposables.rbegin(); item != _disposables.rend(); ++item) (*item)->Dispose();
  _disposables = {};
}

}  // namespace core
