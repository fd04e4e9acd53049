#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"

namespace host {

class NativeBridgeView;

// Opens the older town's bridge to its host, for everybody, until it is disposed.
class NativeBridgeEntity final : public BaseDisposable {
 public:
  static constexpr auto ViewRequiredName = "communication_bridge";

  struct Ctx {
    Ref<NativeBridgeView> ViewTemplate;
    // Tells everything that the host does, whether somebody has asked for it or not.
    Ref<Command<INativeResponse>> NativeCallback;
  };

  explicit NativeBridgeEntity(const Ctx& ctx);

  const Ref<INativeBridge>& NativeBridge() const { return _nativeBridge; }

 private:
  void OnDispose() override;

  Ref<INativeBridge> _nativeBridge;
};

}  // namespace host
