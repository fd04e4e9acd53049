#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace town {

// Waits behind the host's web screen until that is closed.
class WebScreenEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void()> ExitWebScreen;
  };

  explicit WebScreenEntity(const Ctx& ctx);
};

}  // namespace town
