#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeClient;
}

namespace host::emulation {

class LoaderScreenView;

// Shows and hides a loader when the game asks its host to, and answers when the fade is over.
class LoaderScreenEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<INativeClient> NativeClient;
    Ref<LoaderScreenView> ViewTemplate;
  };

  explicit LoaderScreenEntity(Ctx ctx);
};

}  // namespace host::emulation
