/*
 * Holds an on-off value and has an inner switcher show it: Init sets it silently, while SetValue
 * plays the change and tells listeners, but does nothing while one is still playing.
 */
#include "game/ui/zorvik/screens/widgets/UISwitcher.h"

#include "engine/scene/Register.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace ui::zorvik {

COMPONENT(UISwitcher)

void UISwitcher::Fields(engine::Fields& f) { f("Switcher", _switcher); }

void UISwitcher::Init(bool value) {
  _value = value;
  _switcher->SetValue(value);
}

void UISwitcher::SetValue(bool value) {
  if (!CanSwitch()) return;
  _value = value;
  _switcher->PlayValue(value);
  _valueChanged.OnNext(value);
}

bool UISwitcher::CanSwitch() const { return !_switcher->IsPlaying(); }

}  // namespace ui::zorvik
