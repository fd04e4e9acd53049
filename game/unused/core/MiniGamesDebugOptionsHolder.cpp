/*
 * Puts the shared options on the debug panel and passes the mute state on to the sound system.
 */
#include "game/unused/core/MiniGamesDebugOptionsHolder.h"

#include "engine/sound/Sounds.h"

namespace core {

void MiniGamesDebugOptionsHolder::AddButton(const std::function<void()>& load) {
  _panel->AddOption("Load mini game", load, "Default");
  if (std::exchange(_muteButtonCreated, true)) return;
  _panel->AddOption("Mute mini game", [this] { UnmuteMiniGame(); }, "Default");
}

void MiniGamesDebugOptionsHolder::ResetButton() {
  _panel->RemoveOption("Load mini game");
  _panel->RemoveOption("Mute mini game");
}

void MiniGamesDebugOptionsHolder::UnmuteMiniGame() {
  // Flipped first, so that the sounds get the new state: starting from false, the first call
  // mutes.
  MuteAudioSource = !MuteAudioSource;
  The<Sounds>().SetMuted(MuteAudioSource);
}

}  // namespace core
