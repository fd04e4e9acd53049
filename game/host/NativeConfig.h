#pragma once

#include "game/host/transport/HostSenders.h"

namespace host {

class HostMessageListenerView;
namespace emulation {
class LoaderScreenView;
}

// The names by which the game and its host find each other.
class NativeConfig final : public Object {
 public:
  Ref<HostMessageListenerView> ListenerTemplate;
  host::AndroidSenderConfig AndroidSenderConfig;
  // For playing without a host.
  Ref<emulation::LoaderScreenView> LoaderScreenTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace host
