#pragma once

#include "engine/base/Disposable.h"

namespace content {

// Loads a bank that needs no download, and takes it away when the result is disposed.
Ref<IDisposable> HoldSoundBank(std::string_view key);

}  // namespace content
