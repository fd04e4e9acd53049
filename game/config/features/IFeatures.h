#pragma once

#include "game/config/features/Feature.h"

namespace config {

// The toggles as features see them.
class IReadOnlyFeatures {
 public:
  virtual ~IReadOnlyFeatures() = default;

  // There is one for every name; FeatureNames.h has those that the game asks for.
  virtual Ref<Feature> GetFeature(std::string_view featureName) = 0;

  // For what the server ties to toggles: one of them must be on, unless there is no list at all.
  bool AllowsAny(const std::optional<std::vector<std::string>>& featureNames) {
    auto isOn = [&](auto& name) { return GetFeature(name)->CurrentValue(); };
    return !featureNames || std::ranges::any_of(*featureNames, isOn);
  }
};

class IFeatures : public IReadOnlyFeatures {
 public:
  // Takes in the values of the server, if it has sent any.
  virtual void AddExternalFeatures(const std::optional<FeatureValues>& externalFeatures) = 0;
};

}  // namespace config
