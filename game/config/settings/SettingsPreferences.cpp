/*
 * Keeps the setting as a number, 1 for on and 0 for off, where a number other than 0 reads as on.
 */
#include "game/config/settings/SettingsPreferences.h"

#include "engine/files/Preferences.h"

namespace config {

bool SettingsPreferences::Load() const {
  if (!The<Preferences>().Has(_key)) Save(_defaultValue);
  return The<Preferences>().Int(_key) != 0;
}

void SettingsPreferences::Save(bool value) const { The<Preferences>().Set(_key, value ? 1 : 0); }

}  // namespace config
