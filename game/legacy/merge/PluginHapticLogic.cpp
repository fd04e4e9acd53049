/*
 * Sends a haptic's name on to the native host, unless the logic is disposed or the setting is off,
 * which is read anew on each call.
 */
#include "game/legacy/merge/PluginHapticLogic.h"

#include "engine/base/Log.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/account/DeviceSettings.h"

namespace legacy {

void PluginHapticLogic::Play(std::string_view type) {
  if (IsDisposed() || !config::SettingsPreferences(VibrationStatePref, true).Load()) return;
  Log::Info("Play haptic {}", type);
  // This host knows none for a selection.
  std::string_view known = type == "SELECTION" ? "SOFT" : type.empty() ? "LIGHT" : type;
  // A kind without a name still shakes the device: it goes out as LIGHT.
  The<host::NativeBridgeInstance>().SendToNative(host::NativeBridgeJsonBuilder::CreateHapticData(known));
}

}  // namespace legacy
