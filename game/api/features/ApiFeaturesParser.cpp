/*
 * Copies the backend's toggles onto the built-in ones and returns the same shared dictionary,
 * unchanged if there are none.
 */
#include "game/api/features/ApiFeaturesParser.h"

#include "game/api/responses/ResponseJson.h"

namespace api {

Ref<FeatureToggles> ApiFeaturesParser::Parse(const Json& input) const {
  if (auto* toggles = HasNotNullChild(input, "featureToggles")) {
    for (auto& [name, value] : toggles->items()) {
      // Read before the name is looked up, so a bad value throws even for an unknown feature.
      bool isOn = FromJson<bool>(value);
      if (_features->Contains(name)) _features->Set(name, isOn);
    }
  }
  return _features;
}

}  // namespace api
