#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Payloads.h"
#include "game/minigames/merge/haptics/HapticLogic.h"

namespace legacy {

// Has the older town's host shake the device for the minigames, if the player allows it. The merge-two game calls the
// same kinds by the same names as all others do.
class PluginHapticLogic final : public BaseDisposable {
 public:
  void Play(minigames::merge::HapticType type) { Play(NameOf(type)); }
  void Play(host::NativeHapticType type) { Play(NameOf(type)); }

 private:
  void Play(std::string_view type);
};

}  // namespace legacy
