#pragma once

#include "engine/data/Json.h"
#include "engine/streams/Dictionary.h"

namespace api {

using FeatureToggles = Dictionary<std::string, bool>;

// Lets the backend switch a player's features. It knows only those that are built in, and never adds any.
class ApiFeaturesParser final : public Object {
 public:
  explicit ApiFeaturesParser(Ref<FeatureToggles> features) : _features(std::move(features)) {}

  // Takes the answer to `UserTogglesInfo`. Throws `BadData` for a toggle that is neither on nor off; those before it
  // have been switched by then.
  Ref<FeatureToggles> Parse(const Json& input) const;

 private:
  Ref<FeatureToggles> _features;
};

}  // namespace api
