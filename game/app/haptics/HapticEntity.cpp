/*
 * Passes vibration requests to the host while the player's setting allows them. The setting is
 * loaded into a property on construction and saved whenever that changes, so whoever sets the
 * property needn't save it.
 */
#include "game/app/haptics/HapticEntity.h"

#include "game/config/settings/SettingsPreferences.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace app {

HapticEntity::HapticEntity(Ctx ctx) : _request(ctx.NativeClient->Output()) {
  auto setting = New<config::SettingsPreferences>("SETTINGS_VIBRO_ENABLED", true);
  _isEnabled = AddTo(this, New<Property<bool>>(setting->Load()));
  // The captured reference keeps the setting object alive after the constructor has ended.
  AddTo(this, _isEnabled->Changes().Subscribe([setting](bool isEnabled) { setting->Save(isEnabled); }));
  AddDebugOptions();
}

void HapticEntity::Play(host::NativeHapticType type) {
  if (_isEnabled->Value()) _request.Send(type);
}

void HapticEntity::AddDebugOptions() {
  using enum host::NativeHapticType;
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  for (auto [name, type] : {std::pair{"Test Select", SELECTION},
                            {"Test Soft", SOFT},
                            {"Test Light", LIGHT},
                            {"Test Medium", MEDIUM},
                            {"Test Heavy", HEAVY}}) {
    // Goes through Play, so these options do nothing either while vibration is switched off.
    debug->AddOption(name, [this, type] { Play(type); }, "Haptics");
  }
}

}  // namespace app
