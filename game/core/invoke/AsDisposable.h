#pragma once

#include "engine/base/Disposable.h"

namespace core {

// Something whose disposal calls an action, each time: `AddTo(this, AsDisposable([this] { Unlock(); }))`.
Ref<IDisposable> AsDisposable(std::function<void()> action);

}  // namespace core
