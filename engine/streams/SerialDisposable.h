#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// A place for one subscription at a time: setting the next one, or none, ends the one before.
//
//     _refresh = AddTo(this, New<SerialDisposable>());
//     ...
//     _refresh->Set(Interval(30).Subscribe([this] { Refresh(); }));
//
class SerialDisposable final : public Object, public IDisposable {
 public:
  void Set(Ref<IDisposable> next) {
    // Who comes too late is ended at once.
    auto ending = _isDisposed ? std::move(next) : std::exchange(_current, std::move(next));
    if (ending) ending->Dispose();
  }

  void Dispose() override {
    Set(nullptr);
    _isDisposed = true;
  }

 private:
  Ref<IDisposable> _current;
  bool _isDisposed = false;
};

}  // namespace engine
