#pragma once

#include "engine/host/HostLink.h"
#include "engine/scene/Component.h"
#include "game/host/older/INativeBridge.h"

namespace host {

// The older town's letter box, to whose name the host addresses what it tells.
class NativeBridgeView final : public Component, public IHostMessageReceiver {
 public:
  void Init(Ref<Command<INativeResponse>> responses) { _responses = std::move(responses); }

  void PushMessage(const std::string& text) override;

 private:
  Ref<Command<INativeResponse>> _responses;
};

}  // namespace host
