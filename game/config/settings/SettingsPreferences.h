#pragma once

#include "engine/base/Object.h"

namespace config {

// A setting of the player that is on or off, such as the sound.
class SettingsPreferences final : public Object {
 public:
  SettingsPreferences(std::string key, bool defaultValue) : _key(std::move(key)), _defaultValue(defaultValue) {}

  // The first reading stores the default, so a later version with another one changes nothing for this player.
  bool Load() const;
  void Save(bool value) const;

 private:
  std::string _key;
  bool _defaultValue;
};

}  // namespace config
