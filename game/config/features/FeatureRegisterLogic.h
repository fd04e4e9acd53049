#pragma once

#include "engine/streams/Dictionary.h"
#include "game/config/features/FeaturesPreferences.h"
#include "game/core/entity/BaseDisposable.h"

namespace config {

// Keeps all toggles and decides their values. In whatever order they come: what a developer has switched wins over the
// server's value, and that over the built-in one.
class FeatureRegisterLogic final : public BaseDisposable {
 public:
  enum class FeatureSource : uint8_t { Internal, External };

  struct Ctx {
    FeaturesPreferences Prefs;
  };

  explicit FeatureRegisterLogic(Ctx ctx);

  // In the order of their registration. A new one is told before it has its value and mode.
  Ref<ReadOnlyDictionary<std::string, Ref<Feature>>> Features() const { return _features; }
  bool ContainsInternalFeature(const std::string& featureName) const { return _internalNames.contains(featureName); }

  void RegisterFeature(const std::string& featureName, bool sourceDefaultValue, FeatureSource source);

  // For registered names only.
  void SetValue(const std::string& featureName, bool value);
  void ResetToDefaultValue(const std::string& featureName);

 private:
  Ctx _ctx;
  Ref<Dictionary<std::string, Ref<Feature>>> _features;
  std::set<std::string> _internalNames;
  FeatureValues _externalFeatures;
};

}  // namespace config
