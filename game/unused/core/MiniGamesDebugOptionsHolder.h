#pragma once

#include "engine/base/Runtime.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace core {

// The options that all arcade games share: to load one, and to mute it.
class MiniGamesDebugOptionsHolder final : public Module {
 public:
  // Whether the option has muted all sound.
  bool MuteAudioSource = false;

  void AddButton(const std::function<void()>& load);
  void ResetButton();
  // Mutes what is heard, and the other way round.
  void UnmuteMiniGame();

  bool MuteButtonCreated() const { return _muteButtonCreated; }

 private:
  bool _muteButtonCreated = false;
  Ref<DebugPanelWrapper> _panel = New<DebugPanelWrapper>();
};

}  // namespace core
