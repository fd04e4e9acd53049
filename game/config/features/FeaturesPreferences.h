#pragma once

#include "game/config/features/Feature.h"

namespace config {

// The toggles that a developer has switched on this machine, kept as one JSON object in the preferences.
class FeaturesPreferences {
 public:
  explicit FeaturesPreferences(std::string_view key) : _key(key) {}

  std::optional<bool> TryRead(const std::string& featureName) const;
  void Set(const std::string& featureName, bool value) const;
  void Remove(const std::string& featureName) const;

 private:
  FeatureValues ReadPrefs() const;
  void SavePrefs(const FeatureValues& prefs) const;

  std::string _key;
};

}  // namespace config
