/*
 * Restores and saves the player's sound choice, and builds the sounds that obey it through one
 * shared property.
 */
#include "game/town/root/wiring/Sounds.h"

#include "game/config/settings/SettingsPreferences.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/sounds/SoundsEntity.h"

namespace town::wiring {

void KeepSoundSetting(Town& town) {
  auto& stored = town.App.SoundSettingsPrefs;
  // Loaded before subscribing, so the property's initial value can't be saved over the stored
  // choice. The callback then copies the storage handle.
  town.Sounds->IsSoundEnabled->Set(stored->Load());
  town.Keep(town.Sounds->IsSoundEnabled->Subscribe([stored](bool isEnabled) { stored->Save(isEnabled); }));
}

void AddSounds(Town& town) {
  town.Add<SoundsEntity>({
      .Config = town.Config->SoundsConfig,
      .IsSoundEnabled = town.Sounds->IsSoundEnabled,
      .NormalizedDistance = town.Looks->NormCameraDistance,
      .ApplicationFocusChanged = town.ApplicationFocusChanged,
      .PlaySound = town.Sounds->PlaySound,
  });
}

}  // namespace town::wiring
