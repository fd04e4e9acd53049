#pragma once

#include "engine/streams/Property.h"

namespace config {

// Who knows a toggle: the server, the game, or both.
enum class FeatureMode : uint8_t { NotSupported, ExternalOnly, InternalOnly, FullySupported };

// A toggle: a piece of behaviour that can be switched on or off by its name.
class Feature final : public Object {
 public:
  explicit Feature(std::string name) : _name(std::move(name)) {}

  const std::string& Name() const { return _name; }
  FeatureMode Mode() const { return _mode; }

  Ref<ReadOnlyProperty<bool>> Value() const { return _value; }
  bool CurrentValue() const { return _value->Value(); }
  // What it is unless a developer has switched it: the server's value, else the built-in one, else off.
  bool DefaultValue() const { return _defaultValue; }
  bool IsDirty() const { return CurrentValue() != _defaultValue; }

 private:
  friend class FeatureRegisterLogic;

  std::string _name;
  FeatureMode _mode = FeatureMode::NotSupported;
  bool _defaultValue = false;
  Ref<Property<bool>> _value = New<Property<bool>>(false);
};

// Toggles by their names.
using FeatureValues = tsl::ordered_map<std::string, bool>;

}  // namespace config
