#include "game/town/root/wiring/Sounds.h"

#include "game/config/settings/SettingsPreferences.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void KeepSoundSetting(Town& town) {
  auto& stored = town.App.SoundSettingsPrefs;
  town.Sounds->IsSoundEnabled->Set(stored->Load());
  town.Keep(town.Sounds->IsSoundEnabled->Subscribe([stored](bool isEnabled) { stored->Save(isEnabled); }));
}

}  // namespace town::wiring
