#pragma once

// What the player switches on or off in their menu, for everybody who plays on this device. Each is a
// `config::SettingsPreferences`, and on until it is switched off.
namespace legacy {

inline constexpr auto SoundStatePref = "APP_SOUND_STATE", VibrationStatePref = "APP_VIBRATION_STATE";

}  // namespace legacy
