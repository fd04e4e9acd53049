/*
 * Settles a toggle from what is stored on the device or else from the given value, and keeps
 * `_changedByUser` in step so that later server values know whether they may apply.
 */
#include "game/legacy/config/features/Feature.h"

#include "engine/files/Preferences.h"

namespace legacy {

Feature::Feature(Ctx ctx) : _ctx(std::move(ctx)) {
  if (_ctx.Mode == FeatureMode::Unknown) return;
  auto& prefs = The<Preferences>();
  bool isStored = prefs.Has(PrefKey());
  _enabled->Set(isStored ? prefs.Int(PrefKey()) > 0 : _ctx.Enabled);
  _changedByUser->Set(isStored || _ctx.Mode == FeatureMode::Debug);
}

void Feature::SetEnabledByUser(bool isEnabled) {
  The<Preferences>().Set(PrefKey(), isEnabled ? 1 : 0);
  The<Preferences>().Save();
  _enabled->Set(isEnabled);
  _changedByUser->Set(true);
}

void Feature::SetEnabledByApi(bool isEnabled) {
  // Kept even when the user's choice wins, so that `Reset` can return to it.
  _ctx.Enabled = isEnabled;
  if (!_changedByUser->Value() && _enabled->Value() != isEnabled) TakeApiValue();
}

void Feature::Reset() {
  if (_ctx.Mode == FeatureMode::Release) TakeApiValue();
}

void Feature::TakeApiValue() {
  if (The<Preferences>().Has(PrefKey())) {
    The<Preferences>().Remove(PrefKey());
    The<Preferences>().Save();
  }
  _enabled->Set(_ctx.Enabled);
  _changedByUser->Set(false);
}

}  // namespace legacy
