/*
 * Keeps the switched toggles as one JSON object under one key. Every call reads the whole object
 * anew, and a change writes it back whole, so there is no copy in memory that could fall behind
 * the preferences.
 */
#include "game/config/features/FeaturesPreferences.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"

namespace config {

std::optional<bool> FeaturesPreferences::TryRead(const std::string& featureName) const {
  auto prefs = ReadPrefs();
  return prefs.contains(featureName) ? std::optional(prefs.at(featureName)) : std::nullopt;
}

void FeaturesPreferences::Set(const std::string& featureName, bool value) const {
  auto prefs = ReadPrefs();
  prefs[featureName] = value;
  SavePrefs(prefs);
}

void FeaturesPreferences::Remove(const std::string& featureName) const {
  auto prefs = ReadPrefs();
  prefs.erase(featureName);
  SavePrefs(prefs);
}

FeatureValues FeaturesPreferences::ReadPrefs() const {
  try {
    // A missing key reads as an empty object, not as bad data.
    return FromJsonText<FeatureValues>(The<Preferences>().Text(_key, "{}"));
  } catch (const BadData& failure) {
    Log::Warning("Features: the stored toggles can't be read and are dropped: {}", failure.what());
    // One unreadable entry costs all stored toggles. With the key gone, the next reading doesn't
    // fail again.
    The<Preferences>().Remove(_key);
    return {};
  }
}

void FeaturesPreferences::SavePrefs(const FeatureValues& prefs) const {
  // Once the last toggle is removed the key goes too, instead of holding "{}".
  if (prefs.empty()) return The<Preferences>().Remove(_key);
  The<Preferences>().Set(_key, ToJsonText(prefs));
}

}  // namespace config
