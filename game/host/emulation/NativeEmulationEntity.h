#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace host::emulation {

class NativeEmulationScreenUiView;

// Shows error screens in the place of a host, and tells the game when their button is pressed.
class NativeEmulationEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // The host's side of the bridge.
    Ref<INativeClient> FakeNativeClient;
    Ref<NativeEmulationScreenUiView> ScreensTemplate;
  };

  explicit NativeEmulationEntity(const Ctx& ctx);
};

}  // namespace host::emulation
