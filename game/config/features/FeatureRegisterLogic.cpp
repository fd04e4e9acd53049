/*
 * Works out each toggle's mode, default and value anew at every registration, and saves what a
 * developer switches. Server values are remembered apart from the built-in names, which makes the
 * order of registration irrelevant.
 */
#include "game/config/features/FeatureRegisterLogic.h"

namespace config {

FeatureRegisterLogic::FeatureRegisterLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _features(AddTo(this, New<Dictionary<std::string, Ref<Feature>>>())) {}

void FeatureRegisterLogic::RegisterFeature(const std::string& featureName, bool sourceDefaultValue,
                                           FeatureSource source) {
  if (source == FeatureSource::External) {
    // Kept for later registrations: after an external true, an internal false still leaves the
    // default at true.
    _externalFeatures[featureName] = sourceDefaultValue;
  } else {
    _internalNames.insert(featureName);
  }
  if (!_features->Contains(featureName)) _features->Add(featureName, New<Feature>(featureName));

  auto feature = _features->At(featureName);
  if (_externalFeatures.contains(featureName)) {
    feature->_mode = ContainsInternalFeature(featureName) ? FeatureMode::FullySupported : FeatureMode::ExternalOnly;
    feature->_defaultValue = _externalFeatures.at(featureName);
  } else {
    feature->_mode = FeatureMode::InternalOnly;
    feature->_defaultValue = sourceDefaultValue;
  }
  // Last, so that whoever hears of the change compares it with the right default.
  feature->_value->Set(_ctx.Prefs.TryRead(featureName).value_or(feature->_defaultValue));
}

void FeatureRegisterLogic::SetValue(const std::string& featureName, bool value) {
  auto feature = _features->At(featureName);
  // What equals the default isn't saved, so the toggle follows the server again if its value
  // changes later.
  if (value == feature->DefaultValue()) {
    _ctx.Prefs.Remove(featureName);
  } else {
    _ctx.Prefs.Set(featureName, value);
  }
  feature->_value->Set(value);
}

void FeatureRegisterLogic::ResetToDefaultValue(const std::string& featureName) {
  // Setting the default takes the branch that removes the saved switch.
  SetValue(featureName, _features->At(featureName)->DefaultValue());
}

}  // namespace config
