#pragma once

#include "engine/streams/Property.h"

namespace legacy {

// Who knows a toggle.
enum class FeatureMode : uint8_t {
  Unknown,  // only the server
  Debug,    // only the game
  Release,  // both
};

// A toggle of the older town. What a developer has switched on this device wins over the server's value.
class Feature final : public Object {
 public:
  struct Ctx {
    std::string Title;
    FeatureMode Mode{};
    bool Enabled = false;
  };

  explicit Feature(Ctx ctx);

  const std::string& Title() const { return _ctx.Title; }
  FeatureMode Mode() const { return _ctx.Mode; }
  Ref<ReadOnlyProperty<bool>> IsEnabled() const { return _enabled; }
  // Or not by the server, at any rate.
  Ref<ReadOnlyProperty<bool>> ChangedByUser() const { return _changedByUser; }

  void SetEnabledByUser(bool isEnabled);
  // What it is from now on, unless somebody has switched it on this device.
  void SetEnabledByApi(bool isEnabled);
  // Back to the server's value, where there is one.
  void Reset();

 private:
  std::string PrefKey() const { return "Features_" + _ctx.Title; }
  void TakeApiValue();

  Ctx _ctx;
  const Ref<Property<bool>> _enabled = New<Property<bool>>(false);
  const Ref<Property<bool>> _changedByUser = New<Property<bool>>(false);
};

}  // namespace legacy
