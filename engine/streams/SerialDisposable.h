#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// A place for one subscription at a time: putting in the next one ends the one before. After its own disposal it ends
// at once whatever is put in.
class SerialDisposable final : public Object, public IDisposable {
 public:
  void Set(Ref<IDisposable> next) {
    auto ending = _isDisposed ? std::move(next) : std::exchange(_current, std::move(next));
    if (ending) ending->Dispose();
  }

  void Dispose() override {
    Set({});
    _isDisposed = true;
  }

 private:
  Ref<IDisposable> _current;
  bool _isDisposed = false;
};

}  // namespace engine
