/*
 * Progress is read from the preferences on first use and then kept in memory; Save writes it back
 * as JSON text under one key.
 */
#include "game/minigames/match3/data/SaveSystem.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"

namespace match3 {

PlayerProgress& SaveSystem::Progress() {
  if (!_progress) _progress = Load();
  return *_progress;
}

PlayerProgress SaveSystem::Load() const {
  if (!The<Preferences>().Has(Key)) return {};
  try {
    return FromJsonText<PlayerProgress>(The<Preferences>().Text(Key));
  } catch (const BadData& failure) {
    Log::Warning("[SaveSystem] the stored progress can't be read and begins anew: {}", failure.what());
    return {};
  }
}

// Loads first if nothing was read yet, so an early save keeps readable progress.
void SaveSystem::Save() { The<Preferences>().Set(Key, ToJsonText(Progress())); }

}  // namespace match3
