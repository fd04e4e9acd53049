/*
 * Shows the welcome with the snapshot's mask narrowed to the UI layers, gives it the full mask
 * back on leaving, and hands a press of the button to the action set from outside.
 */
#include "game/legacy/global/WelcomeScreen.h"

#include "engine/scene/Register.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/legacy-ui/Gestures.h"
#include "game/core/legacy-ui/LayersConstants.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"

namespace legacy {

COMPONENT(WelcomeScreen)

using ui::zorvik::ZorvikScreen;

void WelcomeScreen::OnAwake() {
  AddTo(this, _enterButton->Clicked().Subscribe([this] { OnEnterClicked(); }));
}

void WelcomeScreen::Enable() {
  UIElement::Enable();
  if (auto snapshot = ZorvikScreen::Snapshot()) snapshot->SetMask(core::LayersConstants::Ui());
}

void WelcomeScreen::Disable() {
  UIElement::Disable();
  if (auto snapshot = ZorvikScreen::Snapshot()) snapshot->SetMask(core::LayersConstants::Everything());
}

void WelcomeScreen::OnEnterClicked() {
  // Without an action the press neither locks input nor is reported, so the button still works
  // once an action is set.
  if (!_onEnter) return;
  TryInvoke(_onEnter);
  ZorvikScreen::LockInput();
  SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::welcome_screen_enter_button);
}

}  // namespace legacy
